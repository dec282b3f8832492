/** A valid mobile number has eleven digits, without spaces or country code. */
export const checkMobile = (text: string) => /^1\d{10}$/.test(text)
