/** Index of the cart in the tab bar, the only tab with a badge. */
export const CART_TAB = 3
