/** For checks that something does not happen. To wait for something that does, poll for it. */
export const pause = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds))
