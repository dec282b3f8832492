/*
 * Tests how the review preview shortens author names. Twelve characters keep the first and last
 * four; the emoji name has eleven, though twelve UTF-16 units, and stays whole. Numbers are
 * treated like text.
 */
import { mount } from '@vue/test-utils'
import { expect, it } from 'vitest'
import ReviewPreview from './reviewPreview.vue'

it.each([
  { nickName: '爱囤货的小禾在杭州等快递', shown: '爱囤货的****州等快递' },
  { nickName: '爱囤货😀的小禾在杭州等', shown: '爱囤货😀的小禾在杭州等' },
  { nickName: 123456789012, shown: '1234****9012' },
  { nickName: '爱囤货的小禾在杭州等快递', isOpen: 0, shown: '匿名用户' },
])('names the author $nickName as $shown', ({ nickName, isOpen = 1, shown }) => {
  const review = { id: '1', nickName, isOpen, isTop: 1, createdAt: '2026-05-01 08:00:00', rate: 5 }
  const preview = mount(ReviewPreview, { props: { reviews: [review], total: 1 } })
  expect(preview.find('article header p').text()).toContain(shown)
})
