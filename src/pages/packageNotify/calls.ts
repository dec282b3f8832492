export interface MessageRecord {
  rId: string | number
  msgTitle: string
  msgTxt: string
  sendTime: string
  /** Inverted against its name: 1 is unread, 0 is read. */
  isRead: number | string
  /** Empty unless the message is about an order. */
  orderNo?: string | null
}

export type MessageType = 'sys' | 'order'

declare module '@/common/calls' {
  interface Calls {
    'MEMBERTK/msg/v1/findAllMsg': {
      fields: { memberId: string; pageNo: number; pageSize: number; msgType: MessageType }
      reply: Reply<{
        msgList?: { result: MessageRecord[] | null } | null
        unReadSys?: number
        unReadOrder?: number
      } | null>
    }
    'MEMBERTK/msg/v1/findMsgById': { fields: { memberId: string; rId: string }; reply: Reply<MessageRecord | null> }
    'MEMBERTK/msg/v1/addRead': { fields: { memberId: string; rId: string | number }; reply: Reply }
  }
}
