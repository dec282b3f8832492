import dayjs from 'dayjs'

/** Milliseconds since the epoch, or a date text in the phone's local time. */
export type Time = number | string

/** An invalid time gives an empty text. */
const as = (pattern: string) => (time: Time) => {
  const moment = dayjs(time)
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
export const TimeToTimestampConversion = (text: string) => dayjs(text).valueOf()
/** Whole seconds. */
export const TimeTransformation_order = orNull((text: string) => dayjs(text).unix())

/** Whole periods of 24 hours between the given time and now. */
export const howManyDaysFromToday = (time: Time, now: number) => Math.floor((now - dayjs(time).valueOf()) / 86_400_000)
