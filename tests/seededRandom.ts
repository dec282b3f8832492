/** Whole numbers from 0 up to, but not including, `below`. Every run gets the same ones. */
export const seededRandom = (seed: number) => (below: number) => (seed = (seed * 48271) % 2147483647) % below
