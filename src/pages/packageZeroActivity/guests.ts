/*
 * Asks a guest to log in for the campaign, with 立即登录 on the button.
 */
import { askToLogInForCampaign } from '@/common/member/askToLogIn'

export const askToLogIn = () => askToLogInForCampaign({ confirmText: '立即登录' })
