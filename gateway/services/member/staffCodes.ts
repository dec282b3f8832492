/*
 * Lets shop staff make and redeem codes for a customer's phone number, and shows a code's state.
 * Actions reserved for staff go through employeeOf, whose result also tells the model who acted.
 * That id is what the record list later filters on, so a staff member sees their own work.
 */
import { settings } from '../../../settings'
import { memberOf, okData, once, pageOf, Refusal, via } from '../../kit'
import { isEmployee, type Member } from '../../model/member/members'
import { expiryOf, makeCode, newestCodeOf, redeemCode, staffCodes } from '../../model/member/staffCodes'
import { onShopClock, secondsUntil, timeText } from '../../time'

/**
 * Being an employee is not enough: the phone in the call must also be the caller's own number.
 */
function employeeOf(call: { member?: Member; fields: { storesUserPhone: string } }) {
  const member = memberOf(call)
  if (!isEmployee(member) || member.mobile !== call.fields.storesUserPhone) throw new Refusal('仅限门店员工使用')
  return member
}

export default via('LumoRequest_LUMOGAPI_php', {
  'LUMOGAPI/api/MemberActivitie/openReceive': once((call) => {
    // employeeOf runs while the arguments are evaluated, so a refusal comes before a code is made.
    makeCode(call.shop, employeeOf(call), call.fields.phone)
    return okData(null)
  }),

  'LUMOGAPI/api/MemberActivitie/exchange': once((call) => {
    redeemCode(call.shop, employeeOf(call), call.fields.redeemCode)
    return okData(null)
  }),

  'LUMOGAPI/api/MemberActivitie/index'(call) {
    const member = memberOf(call)
    // Employees may look up a code for another number; other members just their own.
    if (!isEmployee(member) && member.mobile !== call.fields.phone) throw new Refusal('只能查看自己的兑换码')
    const code = newestCodeOf(call.shop, call.fields.phone)
    if (!code) throw new Refusal('该手机号还没有兑换码')
    return okData({
      status: code.redeemed ? '1' : '0',
      endTimeStr: secondsUntil(call.shop, expiryOf(code)),
      redeemCode: code.code,
      exchangeStartMonth: onShopClock(code.made.at).format('YYYY年M月'),
      exchangeEndMonth: onShopClock(expiryOf(code)).format('YYYY年M月'),
      storesName: settings.store.name,
    })
  },

  'LUMOGAPI/api/MemberActivitie/getActivitieRecordList'(call) {
    const { id } = employeeOf(call)
    // The word doubles as the field name on a code, so one chain below serves both lists.
    const event = call.fields.type === '1' ? 'made' : 'redeemed'
    // A code not yet redeemed has no such entry and fails the filter, which is why the later steps
    // can read the entry unchecked. Newest come first.
    const rows = staffCodes(call.shop)
      .filter((code) => code[event]?.by === id)
      .toSorted((first, second) => second[event]!.at - first[event]!.at)
      .map((code) => ({
        user_phone: code.phone,
        redeem_code: code.code,
        status: code.redeemed ? '1' : '0',
        add_time: timeText(code[event]!.at),
      }))
    return okData({ data: pageOf(rows, call.fields.page, call.fields.rows, 30), totalCount: rows.length })
  },
})
