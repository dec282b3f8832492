/** A mobile number as the shop takes it: eleven digits without blanks or country code. */
export const checkMobile = (text: string) => /^1\d{10}$/.test(text)
