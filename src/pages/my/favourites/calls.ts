declare module '@/common/calls' {
  interface Calls {
    'MEMBERTK/collect/v1/findByPage': {
      fields: { pageIndex: number; pageSize: number }
      reply: Reply<{ totalCount: number; result: { singleCode: string }[] | null } | null>
    }
  }
}
