/*
 * Adds three server calls to the shared Calls interface, each with its fields and its reply. Real
 * groups come as a result inside an object and filler groups as a bare list; either can be null.
 */
import type { ServicePromise } from '@/common/goods/detailRecords'
import type { GroupRecord } from '../calls'

/** An open group. Filler groups have only avatar, number and end. */
export type ListedGroup = Partial<GroupRecord> & Pick<GroupRecord, 'outTime'>

/** Pages count from 0. */
type GroupsOfItem = { pageNo: number; pageSize: number; itemId: string }

/**
 * The imports above make this a module, so the block merges with the existing Calls instead of
 * declaring a new module.
 */
declare module '@/common/calls' {
  interface Calls {
    'MARKETINGTK/group/findSafeBuyInfo': { fields: { code: string }; reply: Reply<ServicePromise[] | null> }
    'ORDERTK/order/group/findValidGroupByItemId': {
      fields: GroupsOfItem
      reply: Reply<{ result: ListedGroup[] | null } | null>
    }
    'ORDERTK/order/group/findInventedValidGroupByItemId': { fields: GroupsOfItem; reply: Reply<ListedGroup[] | null> }
  }
}
