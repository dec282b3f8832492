/** The properties of a number that rolls from one value to another. No component uses them at present. */
export const countToProps = {
  startVal: { type: [String, Number], default: 0 },
  endVal: { type: [String, Number], default: 0 },
  /** Milliseconds. */
  duration: { type: Number, default: 1000 },
  autoplay: { type: Boolean, default: true },
  decimals: { type: Number, default: 2 },
  useEasing: Boolean,
  decimal: { type: String, default: '.' },
  color: { type: String, default: '#FFFFFF' },
  fontSize: { type: Number, default: 16 },
  bold: Boolean,
  separator: { type: String, default: ',' },
}
