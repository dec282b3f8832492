/**
 * Only for the deprecated functions whose published contract is to reject with a plain value. Each has a twin that
 * returns a boolean; everything else throws errors.
 */
export const rejectWith = (value: unknown): Promise<never> => Promise.reject(value)
