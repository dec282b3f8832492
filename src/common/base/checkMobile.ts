/** A valid mobile number has eleven digits, without spaces or country code. */
export const checkMobile = (text: string) => /^1\d{10}$/.test(text)

/** Removes what contacts and autofill add to a number: country code, spaces and dashes. */
export const cleanMobile = (text: string) => text.replace(/\D/g, '').replace(/^(00)?86(?=1)/, '')
