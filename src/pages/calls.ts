/**
 * Adds the types of one coupon request, sent with a mobile number.
 */
declare module '@/common/calls' {
  interface Calls {
    'MARKNEW/mark/coupons/insertMktCouponsBlack': { fields: { mobileNumber: string }; reply: Reply }
  }
}
