import { host, onAppEvent } from '@/host'

const LATE_CLAIM = 'lateClaim'

/** For an order page: a coupon was granted that the page before it had claimed for this order, but couldn't wait for. */
export const onLateClaim = (take: () => unknown) => onAppEvent(LATE_CLAIM, take)

export const reportLateClaim = () => host.events.emit(LATE_CLAIM)
