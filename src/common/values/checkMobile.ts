/** A valid mobile number has eleven digits, without spaces or country code. */
export const checkMobile = (text: string) => /^1\d{10}$/.test(text)

/**
 * Removes what contacts and autofill add to a number: country code, spaces and dashes. Full-width digits, as Chinese
 * input methods write them, become plain ones.
 */
export const cleanMobile = (text: string) =>
  text
    .normalize('NFKC')
    .replace(/\D/g, '')
    .replace(/^(00)?86(?=1)/, '')
