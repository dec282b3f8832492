/*
 * Checks which text the retry dialog shows when a stock query brings no usable answer. Each reply
 * goes through `checkStock` twice, first with the reason allowed and then with `hidesReason`, and
 * the texts are read from the calls to the mocked dialog.
 */
import { expect, it, vi } from 'vitest'
import { ref } from 'vue'
import { showPrompt } from '@/common/prompts/showPrompt'
import { noNetwork, openShop } from '@gateway/testing'
import { spyOnPage } from '@tests/spyOnPage'
import { firstChoices } from './choices'
import { blankRecord } from './record'
import { useRegionalStock } from './useRegionalStock'

const { toast } = spyOnPage()
const GENERAL = '部分商品库存获取失败，请点击重新查询或稍后再来!'

it.each([
  [
    'the reason for the shopper',
    { code: -1, message: '系统错误', jdErrMsg: '该地区暂不支持查询' },
    '该地区暂不支持查询',
  ],
  ['the message', { code: -1, message: '系统错误' }, '系统错误'],
  ['that the network failed', noNetwork, '您的网络异常，请查看网络状况！'],
  ['general words without any', { code: -1 }, GENERAL],
  ['general words for a success without a list', { code: 0, message: '操作成功' }, GENERAL],
])('says once why the stock is unknown: %s', async (_, reply, text) => {
  openShop().reply('RODUvo/yx/api/QuenJd/stockQuery', reply)
  // A promise that never settles leaves the dialog open, so neither a retry nor a way back
  // follows. `checkStock` doesn't wait for the dialog and still resolves.
  const ask = vi.spyOn(showPrompt, 'confirm').mockReturnValue(new Promise(() => {}))
  const record = ref({ ...blankRecord, regionalLines: [{ erpCode: '1', qty: 1 }] })
  const choices = { ...firstChoices(blankRecord), address: { provinceName: '浙江省' } as never }

  await useRegionalStock(record, choices).checkStock()
  await useRegionalStock(record, choices, true).checkStock()
  expect(ask.mock.calls.map(([{ message }]) => message)).toEqual([text, GENERAL])
  expect(toast).not.toHaveBeenCalled()
})
