declare module '@/common/calls' {
  interface Calls {
    /** Closes the member's account for good. */
    'SNSTC/sns/sso/v1/banUser': { fields: {}; reply: Reply }
  }
}
