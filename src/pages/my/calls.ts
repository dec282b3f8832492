declare module '@/common/calls' {
  interface Calls {
    /** Permanently closes the member's account. */
    'SNSTC/sns/sso/v1/banUser': { fields: {}; reply: Reply }
  }
}
