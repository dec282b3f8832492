/** The call for a campaign page's configuration. In a module of its own, because `early/` sends it too. */
export const campaignCall = (pageId: string, cache?: string) =>
  [
    'RODUvo/yx/api/page/getActivityData',
    { alias: `newdouble${pageId}`, cache: cache === '1' ? cache : undefined },
  ] as const
