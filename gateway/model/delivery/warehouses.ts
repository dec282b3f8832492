import { Decimal } from 'decimal.js'
import { settings } from '../../../settings'

/** A warehouse determines the allowed deductions, the postage and whether an ID is required. */
export interface Warehouse {
  id: string
  name: string
  /** Cart and checkout combine the goods of one merged warehouse into one order. */
  mergedId: string
  mergedName: string
  kind: 'domestic' | 'bonded' | 'overseas'
  /** Which company is paid, and how: 0 and 2 on the mainland, 1 and 3 in Hong Kong; 2 and 3 through the acquirer. */
  payRoute: 0 | 1 | 2 | 3
  needsIdCard: boolean
  needsRealName: boolean
  /** Per cent of the price that the balance may pay. */
  balanceShare: number
  /** Per cent of the price that shopping gold may pay. */
  goldShare: number
  takesPoints: boolean
  /** Allows on-the-spot pick-up at the store. */
  allowsPickUp: boolean
  /** The payable total stays above a floor. */
  hasWelfareFloor: boolean
  postage: { amount: string; freeAmount?: string; freeNumber?: number }
}

const ordinary = {
  needsIdCard: false,
  needsRealName: false,
  balanceShare: 100,
  goldShare: 100,
  takesPoints: true,
  allowsPickUp: false,
  hasWelfareFloor: false,
}
const bonded = {
  ...ordinary,
  kind: 'bonded',
  payRoute: 3,
  needsIdCard: true,
  needsRealName: true,
  mergedId: 'ff80808184c774ce0184c77dc5bc0102',
  mergedName: '杭州保税仓',
} as const

export const warehouses = {
  home: {
    ...ordinary,
    id: 'ff808081840d252e0184135464f10001',
    name: '上海自营仓',
    mergedId: 'ff80808184c774ce0184c77dc5bc0001',
    mergedName: '上海自营仓',
    kind: 'domestic',
    payRoute: 0,
    allowsPickUp: true,
    postage: { amount: '10.00', freeAmount: '99.00' },
  },
  jd: {
    ...ordinary,
    id: settings.jdStorehouseId,
    name: '京东物流仓',
    mergedId: settings.jdMergeWarehouseId,
    mergedName: '京东物流仓',
    kind: 'domestic',
    payRoute: 2,
    balanceShare: 50,
    // Free "above" this amount, so from 59 yuan, as cart and product pages say.
    postage: { amount: '8.00', freeAmount: new Decimal(settings.jdFreeShippingFrom).minus('0.01').toFixed(2) },
  },
  bonded2: {
    ...bonded,
    id: 'ff808081840d252e0184135464f10002',
    name: '保税2仓（杭州）',
    postage: { amount: '12.00', freeAmount: '199.00', freeNumber: 3 },
  },
  bonded12: {
    ...bonded,
    id: 'ff808081840d252e0184135464f10012',
    name: '保税12仓（杭州）',
    balanceShare: 30,
    goldShare: 0,
    postage: { amount: '6.50', freeAmount: '149.00' },
  },
  cainiao: {
    ...bonded,
    id: 'ff808081840d252e0184135464f10021',
    name: '菜鸟宁波保税仓',
    mergedId: 'ff80808184c774ce0184c77dc5bc0021',
    mergedName: '宁波保税仓',
    goldShare: 50,
    hasWelfareFloor: true,
    postage: { amount: '0.00' },
  },
  overseas: {
    ...ordinary,
    id: 'ff808081840d252e0184135464f10031',
    name: '香港直邮仓',
    mergedId: 'ff80808184c774ce0184c77dc5bc0031',
    mergedName: '香港直邮仓',
    kind: 'overseas',
    payRoute: 1,
    needsIdCard: true,
    balanceShare: 0,
    goldShare: 0,
    takesPoints: false,
    postage: { amount: '35.00', freeAmount: '599.00' },
  },
} satisfies Record<string, Warehouse>

export type WarehouseName = keyof typeof warehouses

/** By its own id or that of the warehouse it is merged into. */
export const findWarehouse = (id: string): Warehouse | undefined =>
  Object.values<Warehouse>(warehouses).find((one) => one.id === id || one.mergedId === id)
