import { listOf } from '@/common/values/listOf'
import { failedCall, logEvent } from './eventLog'

/**
 * Puts the records of a list in a reply into shape. One that `read` cannot read is left out and reported, so that it
 * doesn't cost the page; `read` returns undefined for one that should not be shown.
 */
export function readEach<Sent, Record>(
  list: Parameters<typeof listOf<Sent>>[0],
  read: (sent: Sent) => Record | undefined,
): Record[] {
  return listOf(list).flatMap((sent) => {
    try {
      const record = read(sent)
      return record === undefined ? [] : [record]
    } catch (error) {
      void logEvent('requestError', () => ({ ...failedCall('', {}, String(error)), errType: 'errRecord' }))
      return []
    }
  })
}
