declare module '@/common/calls' {
  interface Calls {
    /** `isClokin` is 0 until the member has checked in today; `amount` is what that would give. */
    'RODUvo/yx/index.php/api/Clockin/index': {
      fields: { openId: string }
      reply: Reply<{ data: { isClokin: number | string; amount: number } }>
    }
  }
}

export {}
