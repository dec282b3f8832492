/**
 * Adds the typed request and reply for counting unread messages.
 */
declare module '@/common/calls' {
  interface Calls {
    'MEMBERTK/msg/v1/getUnRead': { fields: { memberId: string }; reply: Reply & { unReadNum: number } }
  }
}
