/** `isClokin` is 0 until the member has checked in today; `amount` is what that would give. */
export interface ClockIn {
  isClokin: number | string
  amount: number
}

declare module '@/common/calls' {
  interface Calls {
    'RODUvo/yx/index.php/api/Clockin/index': {
      via: 'LumoRequest_activity_php'
      fields: { openId: string }
      reply: Reply<{ data: ClockIn } | null>
    }
  }
}
