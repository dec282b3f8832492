/** Keys that several services share. */
export const keys = {
  token: 'lumo_accessToken_info',
  member: 'lumo_orvell_userInfo',
  other: 'lumo_other_info',
  guide: 'lumo_DG_state',
  clientId: 'H5CID',
} as const
