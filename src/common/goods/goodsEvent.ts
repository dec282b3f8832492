export interface GoodsFacts {
  singleCode: string
  title: string
  warehouseName?: string | null
  brandName?: string | null
  supplierName?: string | null
  sourceAreaName?: string | null
  /** Category names from the top down, joined by ":". */
  categoryPath?: string | null
  /** One "name:value" for each option; empty ones are skipped. */
  options: string[]
}

/**
 * The fields that the events of all product pages share. A page adds its promotion and origin:
 *
 *     const describe = () => ({ ...goodsEventFields({ …, options: salePropsStr.split(';') }), promoType_var: '团购' })
 *     void systemInfo.esInsert(describe, 'goodsDetailPageView')
 */
export function goodsEventFields(facts: GoodsFacts) {
  const [primarySort_var, secondSort_var, thirdSort_var] = facts.categoryPath ? facts.categoryPath.split(':') : []
  const options = facts.options.filter(Boolean).map((option, index) => [`attr${index + 1}_var`, option] as const)
  return {
    singleCode_var: facts.singleCode,
    singleTitle_var: facts.title,
    wareName_var: facts.warehouseName ?? '',
    brandName_var: facts.brandName ?? '',
    supplierName_var: facts.supplierName ?? '',
    sourceName_var: facts.sourceAreaName ?? '',
    primarySort_var,
    secondSort_var,
    thirdSort_var,
    ...Object.fromEntries(options),
  }
}
