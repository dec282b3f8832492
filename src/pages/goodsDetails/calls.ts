declare module '@/common/calls' {
  interface Calls {
    /** A topic that editors set up. */
    'MARKETINGTK/prt/group/classify/v1/getByConfigId': {
      fields: { configId: string }
      reply: Reply<{ activityName: string; categoryIds: string; activityStyle: string | number } | null>
    }
    /** Campaigns, the main one first; its alias ends with the id of its page. */
    'RODUvo/yx/api/page/getMainActivitys': {
      via: 'GET'
      fields: {}
      reply: Reply<null> & { data: { main_ad_image: string; alias: string }[] | null }
    }
  }
}
