/*
 * Checks how `readConsignee` splits pasted texts into region, street, name and phone number.
 */
import { expect, it } from 'vitest'
import { readConsignee } from './addressText'

// All rows contain the same number in different spellings, so `tel` is stated once in the
// assertion. Fields that a row omits, such as `town`, are not compared.
it.each([
  [
    '收货人:林晓禾 手机号码:138-0013-8000 所在地区:浙江省宁波市海曙区 详细地址:中山东路137号 6幢 502',
    { prov: '浙江省', city: '宁波市', district: '海曙区', addr_info: '中山东路137号 6幢 502', per: '林晓禾' },
  ],
  [
    '浙江杭州西湖区文三路90号，周予安，13800138000',
    { prov: '浙江省', city: '杭州市', district: '西湖区', addr_info: '文三路90号', per: '周予安' },
  ],
  [
    '陈岚+86 13800138000上海市上海市浦东新区陆家嘴街道世纪大道1200号',
    {
      prov: '上海市',
      city: '上海市',
      district: '浦东新区',
      town: '陆家嘴街道',
      addr_info: '世纪大道1200号',
      per: '陈岚',
    },
  ],
  [
    '福田区福中三路8号 阿依古丽·买买提 13800138000',
    { prov: '广东省', city: '深圳市', district: '福田区', addr_info: '福中三路8号', per: '阿依古丽·买买提' },
  ],
])('parses "%s"', (text, read) => expect(readConsignee(text)).toMatchObject({ tel: '13800138000', ...read }))

// Also covers the search for an estate's name, which runs for texts longer than two characters and
// matches nothing here.
it('finds no region in a text without one', () => expect(readConsignee('你好，明天见').prov).toBeUndefined())
