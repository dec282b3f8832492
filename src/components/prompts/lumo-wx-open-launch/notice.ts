/**
 * Tells customers that a campaign runs only in the mini program.
 */
export const MINI_PROGRAM_NOTICE = '为保证用户优质体验，请前往《禾岚栖町》小程序参与活动！'
