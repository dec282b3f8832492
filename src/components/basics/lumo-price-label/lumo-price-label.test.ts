/*
 * Mounts the label with various prices and compares its whole text, sign included.
 */
import { mount } from '@vue/test-utils'
import { expect, it } from 'vitest'
import LumoPriceLabel from './lumo-price-label.vue'

// Only a full ".00" is dropped, and `isShowZero` keeps it; "12.0" stays, and null counts as 0.
it.each([
  { price: 0, shown: '￥0' },
  { price: 0, isShowZero: true, shown: '￥0.00' },
  { price: '12.00', shown: '￥12' },
  { price: '12.00', isShowZero: true, shown: '￥12.00' },
  { price: '12.0', shown: '￥12.0' },
  { price: 12.5, shown: '￥12.5' },
  { price: 39.999, shown: '￥39.99' }, // cut, not rounded
  { price: '3.50', sign: '-￥', shown: '-￥3.50' },
  { price: 8, sign: '', shown: '8' },
  { price: null, shown: '￥0' },
])('shows $price as $shown', ({ shown, ...props }) => {
  expect(mount(LumoPriceLabel, { props }).text()).toBe(shown)
})
