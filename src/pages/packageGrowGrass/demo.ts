import type { Demos } from '@/host'

export default {
  'pages/growGrassIndex': '',
  'pages/growGrassDetails': {
    图片和视频: 'contentId=1005&itemId=100502',
    一个视频: 'contentId=1002&itemId=100201',
    一张图片: 'contentId=1006&itemId=100601',
  },
  'pages/growGrassDetailsPicture': { 手机上写的: 'contentId=2002', 后台写的: 'contentId=2005' },
  'pages/growGrassDetailsVideo': 'contentId=2001',
} satisfies Demos
