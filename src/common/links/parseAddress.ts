export function parseAddress(address: string) {
  try {
    return new URL(address)
  } catch {
    return undefined
  }
}

/** The form in which the settings have their addresses: "https://Shop.example" becomes "https://shop.example/". */
export const browserForm = (address: string) => parseAddress(address)?.href ?? address
