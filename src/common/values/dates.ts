import dayjs from 'dayjs'
import utc from 'dayjs/plugin/utc'
import { DAY, readTime, SHOP_OFFSET } from './clock'

dayjs.extend(utc)

/** Milliseconds since the epoch, or a date text of the server. */
export type Time = number | string

/** Milliseconds; without a time those of now. */
export const momentOf = (time?: Time) => dayjs(typeof time === 'string' ? readTime(time) : time).valueOf()

/** A time (else now) by the shop's calendar, to format it or to count in days. Its own value is no moment. */
export const onShopClock = (time?: Time) => dayjs.utc(momentOf(time) + SHOP_OFFSET)

/** An invalid time gives an empty text. */
const as = (pattern: string) => (time: Time) => {
  const moment = onShopClock(time)
  return moment.isValid() ? moment.format(pattern) : ''
}

/** Fields that the server may leave without a time stay null. */
function orNull<From extends Time, To>(convert: (time: From) => To) {
  function run(time: From): To
  function run(time: From | null | undefined): To | null
  function run(time: From | null | undefined) {
    return time === null || time === undefined ? null : convert(time)
  }
  return run
}

export const TimeTransformation = as('YYYY-MM-DD HH:mm:ss')
export const TimeTransformationS = as('YYYY-MM-DD HH:mm')
/** Ends with a space. */
export const TimeTransformation_couponList = orNull(as('YYYY.MM.DD '))
export const TimeTransformation_y_m_d = orNull((text: string) => as('YYYY.MM.DD ')(text.slice(0, 10)))
export const TimeTransformation_tiktok = orNull(as('YYYY.MM.DD HH:mm'))
export const TimeToTimestampConversionTime = as('YYYY.MM.DD H:m:s')
/** @alias */
export const timestamp_transfer_time = TimeTransformation
export const timestamp_transfer_time_y_m_d = as('YYYY-MM-DD')
export const getSystemTime = () => TimeTransformation(Date.now())

/** Milliseconds; NaN for an invalid text. */
export const TimeToTimestampConversion = readTime
/** Whole seconds. */
export const TimeTransformation_order = orNull((text: string) => Math.floor(readTime(text) / 1000))

/** Whole periods of 24 hours between the given time and now. */
export const howManyDaysFromToday = (time: Time, now: number) => Math.floor((now - momentOf(time)) / DAY)
