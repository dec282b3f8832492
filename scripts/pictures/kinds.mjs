/** What the pictures show. An object is a name of the Fluent Emoji set, `@` turns its colours by so many degrees. */

/** Ground from light to dark, and the strong colour of the package. */
export const tints = {
  lilac: ['#FBF9FF', '#DCCDFB', '#6F45C9'],
  rose: ['#FFF8F8', '#FFD0D8', '#E8718A'],
  peach: ['#FFF9F3', '#FFDAB9', '#B85C28'],
  lemon: ['#FFFDF3', '#F7E4A0', '#F0AE35'],
  mint: ['#F6FDF9', '#C1E8D2', '#35A276'],
  sky: ['#F6FAFF', '#C4DCFA', '#2F6FDE'],
  sand: ['#FDFBF8', '#E7DAC3', '#8A5A33'],
  pearl: ['#FFFFFF', '#DFDFE7', '#5B6472'],
}

/** Packed goods: form of packs.svg, tint of each variant, objects and words on the label. */
export const packed = {
  'milk-powder': [
    'tin',
    'sky mint lilac lemon',
    'baby-bottle baby glass-of-milk teddy-bear',
    'STAGE 1,STAGE 2,STAGE 3,JUNIOR',
  ],
  protein: ['tin', 'peach sky pearl mint', 'flexed-biceps', 'WHEY,PROTEIN,VANILLA,ISOLATE'],
  serum: ['dropper', 'lilac sand rose mint', 'sparkles droplet hibiscus herb', 'SERUM,SERUM,NIGHT,B3 + ZN'],
  'essential-oil': ['dropper', 'sand mint rose lemon', 'lotus herb rose lemon', 'OIL,HERBAL,ROSE OIL,CITRUS'],
  'body-lotion': ['pump', 'mint rose sand lilac', 'herb cherry-blossom coconut lotus', 'BODY,SAKURA,COCO,BODY'],
  shampoo: ['pump', 'sky lilac mint peach', 'droplet lotus herb peach', 'HAIR,REPAIR,HERBAL,VOLUME'],
  'hand-soap': ['pump', 'rose mint lemon sky', 'bubbles four-leaf-clover lemon droplet', 'SOAP,FRESH,CITRUS,HANDS'],
  cleanser: ['tube', 'mint sky lilac rose', 'bubbles droplet sparkles cherry-blossom', 'WASH,PURE,FOAM,GENTLE'],
  'hand-cream': ['tube', 'rose peach lilac mint', 'rose peach hibiscus herb', 'HAND,HAND,HAND,HAND'],
  sunscreen: ['tube', 'lemon sky peach rose', 'sun spiral-shell sun sun-with-face', 'SPF 50,SPF 30,SPF 50,SPF 50'],
  toothpaste: ['tube', 'sky mint lilac rose', 'tooth herb tooth strawberry', 'WHITE,MINT,CARE,KIDS'],
  cream: ['jar', 'lilac rose sky sand', 'lotus cherry-blossom droplet honeybee', 'CREAM,ROSE CREAM,AQUA,HONEY'],
  'eye-cream': ['jar', 'sand lilac rose pearl', 'eye sparkles rose crescent-moon', 'EYE,EYE CREAM,EYE,NIGHT'],
  vitamin: ['pills', 'lemon peach mint rose', 'tangerine carrot kiwi-fruit strawberry', 'C 1000,BETA,MULTI,B 12'],
  'fish-oil': ['pills', 'sky lemon mint lilac', 'fish fish tropical-fish fish', 'OMEGA 3,OMEGA 3,KIDS,DHA'],
  calcium: ['pills', 'pearl sky lilac mint', 'bone glass-of-milk bone sun', 'CALCIUM,MILK CA,CA + D3,D3'],
  liver: ['pills', 'mint lemon sand sky', 'herb sunflower herb four-leaf-clover', 'HERBAL,THISTLE,LIVER,DAILY'],
  'red-wine': ['wine', 'sand rose pearl peach', 'grapes', 'MERLOT,SYRAH,RESERVE,CUVEE'],
  'sparkling-wine': [
    'wine',
    'rose lemon mint lilac',
    'clinking-glasses sparkles green-apple cherries',
    'BRUT,SEC,CIDER,ROSE',
  ],
  perfume: ['flacon', 'rose lilac peach pearl', 'rose hibiscus peach cherry-blossom', 'ROSE,VIOLET,PECHE,MUSC'],
  cologne: ['flacon', 'lemon mint sky sand', 'lemon herb droplet tangerine', 'CITRON,VERDE,MARINE,NEROLI'],
  coffee: ['pouch', 'peach sand lilac mint', 'hot-beverage', 'COFFEE,ESPRESSO,DARK,DECAF'],
  nuts: ['pouch', 'sand peach lemon mint', 'peanuts chestnut coconut peanuts', 'NUTS,ROASTED,COCO,MIXED'],
  'pet-food': ['pouch', 'lemon sky mint peach', 'dog cat fish paw-prints', 'DOG,CAT,FISH,SNACK'],
  'adult-milk': ['pouch', 'sky mint lilac pearl', 'glass-of-milk', 'MILK,SKIM,FULL CREAM,MILK'],
  'baby-food': ['pouch', 'peach mint lemon rose', 'carrot pear banana red-apple', 'CARROT,PEAR,BANANA,APPLE'],
  probiotic: ['box', 'mint sky lilac rose', 'microbe', '30 PACKS,DAILY,KIDS,60 PACKS'],
  tea: ['box', 'sand mint rose lemon', 'teapot herb hibiscus lemon', 'BLACK,GREEN,FLOWER,EARL GREY'],
  diapers: ['box', 'sky rose mint lemon', 'baby', 'SIZE S,SIZE M,SIZE L,SIZE XL'],
  chocolate: [
    'box',
    'rose sand lilac peach',
    'chocolate-bar cookie strawberry chocolate-bar',
    'DARK 70,COOKIE,BERRY,MILK',
  ],
  'contact-lenses': ['box', 'lilac sky mint pearl', 'eye', '30 DAYS,1 DAY,HAZEL,GREY'],
  mask: ['sachet', 'sky rose mint lilac', 'droplet rose herb sparkles', 'MASK,MASK,MASK,MASK'],
  'eye-mask': [
    'sachet',
    'lilac sky rose pearl',
    'sleeping-face crescent-moon rose crescent-moon',
    'SLEEP,STEAM,RELAX,SLEEP',
  ],
  'olive-oil': ['bottle', 'lemon mint sand peach', 'olive', 'EXTRA,VIRGIN,OLIVE,EXTRA'],
  toner: ['bottle', 'rose sky mint lilac', 'droplet droplet herb sparkles', 'TONER,AQUA,HERBAL,GLOW'],
}

/** Goods that are shown as they are: tint and object of each variant. */
export const bare = {
  lipstick: ['rose peach lilac sand', 'lipstick lipstick@18 lipstick@-35 lipstick@8'],
  handbag: ['sand rose mint pearl', 'handbag handbag@-35 handbag@100 clutch-bag'],
  purse: ['rose sky lilac sand', 'purse purse@-130 purse@-60 purse@15'],
  suitcase: ['sky rose mint peach', 'luggage luggage@130 luggage@-60 luggage@180'],
  watch: ['pearl sand mint rose', 'watch watch@170 watch@-70 watch@80'],
  sunglasses: ['lemon sky rose peach', 'sunglasses sunglasses@-40 sunglasses@60 sunglasses@110'],
  sneakers: ['sky rose mint lemon', 'running-shoe running-shoe@70 running-shoe@-100 hiking-boot'],
  heels: ['rose lilac sand pearl', 'high-heeled-shoe high-heeled-shoe@-60 womans-sandal ballet-shoes'],
  headphones: ['lilac sky pearl mint', 'headphone'],
  toy: ['peach sky lemon mint', 'teddy-bear puzzle-piece yo-yo rocket'],
  toothbrush: ['mint sky lemon lilac', 'toothbrush toothbrush@-130 toothbrush@40 toothbrush@-60'],
  honey: ['lemon peach sand mint', 'honey-pot'],
  candle: ['peach rose sand lilac', 'candle'],
  ring: ['pearl rose sky lilac', 'ring ring@120 ring@-70 ring@60'],
  'game-console': ['lilac sky rose mint', 'video-game video-game@-40 video-game@70 joystick'],
  'baby-bottle': ['mint sky rose lemon', 'baby-bottle baby-bottle@160 baby-bottle@-30 baby-bottle@40'],
}

/** Pictures of categories: goods or an object. */
export const categories = {
  face: 'cream-3',
  cleanser: 'cleanser-1',
  serum: 'serum-2',
  cream: 'cream-1',
  'eye-cream': 'eye-cream-1',
  mask: 'mask-1',
  toner: 'toner-2',
  sunscreen: 'sunscreen-1',
  makeup: 'artist-palette',
  lipstick: 'lipstick-1',
  perfume: 'perfume-1',
  nails: 'nail-polish',
  body: 'body-lotion-1',
  hair: 'shampoo-1',
  oral: 'toothbrush-1',
  men: 'razor',
  baby: 'baby',
  'milk-powder': 'milk-powder-1',
  'baby-food': 'baby-food-1',
  diapers: 'diapers-1',
  'baby-bottle': 'baby-bottle-1',
  toy: 'toy-1',
  vitamin: 'vitamin-1',
  'fish-oil': 'fish-oil-1',
  calcium: 'calcium-1',
  liver: 'liver-1',
  probiotic: 'probiotic-1',
  protein: 'protein-1',
  coffee: 'coffee-1',
  tea: 'teapot',
  nuts: 'peanuts',
  chocolate: 'chocolate-bar',
  'red-wine': 'red-wine-1',
  'sparkling-wine': 'sparkling-wine-1',
  honey: 'honey-1',
  'olive-oil': 'olive-oil-1',
  home: 'soap',
  candle: 'candle-1',
  bags: 'handbag-1',
  suitcase: 'suitcase-1',
  watch: 'watch-1',
  sunglasses: 'sunglasses-1',
  shoes: 'sneakers-1',
  headphones: 'headphones-1',
  pets: 'pet-food-1',
  sample: 'perfume-2',
  food: 'grapes',
  health: 'fish-oil-2',
}

/** Banners: tints of the ground, goods left, right and in front, and the words of the variant with text. */
export const banners = {
  beauty: ['peach rose', 'perfume-1 serum-1 cream-1', '全球美妆周', '保税仓直发 满299减50', '立即抢购'],
  baby: ['mint sky', 'milk-powder-1 baby-bottle-1 toy-1', '母婴好物馆', '奶粉 辅食 纸尿裤', '去看看'],
  health: ['lemon mint', 'fish-oil-1 calcium-2 vitamin-1', '每日营养站', '维生素 鱼油 益生菌', '去看看'],
  food: ['lemon peach', 'coffee-1 olive-oil-1 honey-1', '环球美食季', '咖啡 坚果 巧克力', '去尝尝'],
  life: ['sky lilac', 'suitcase-1 candle-1 handbag-1', '品质生活节', '箱包 香薰 耳机', '去逛逛'],
  care: ['lilac rose', 'body-lotion-1 shampoo-2 soap', '居家洗护日', '洗发 沐浴 口腔护理', '去看看'],
  wine: ['peach sand', 'red-wine-1 sparkling-wine-1 grapes'],
  gift: ['lemon rose', 'perfume-1 teddy-bear wrapped-gift'],
}

/**
 * Each key is an object of the icon set and each value a key of `tints`, which are the two
 * arguments avatarPicture takes: `fox` is drawn on the peach ground. A key therefore can't be
 * renamed freely, because drawObject throws on a name outside the set, and an unknown tint fails
 * when `ground` takes it apart. The six tints differ, so no two animals share a background.
 */
export const avatars = { fox: 'peach', panda: 'mint', koala: 'sky', bear: 'lemon', lion: 'rose', rabbit: 'lilac' }

/**
 * The key names the page and the value the object, so `error` shows an electric plug. The values
 * are plain names of the icon set, the form emptyPicture passes on to drawObject. A numbered
 * product such as `cream-1` would not be found there, as only `goods` understands numbers, but a
 * turn such as `ticket@40` would work.
 */
export const emptyPages = {
  cart: 'shopping-cart',
  package: 'package',
  ticket: 'ticket',
  message: 'speech-balloon',
  error: 'electric-plug',
}

/**
 * The key is free to choose, while the value must be spelt as in the icon set: `gift` stands for
 * `wrapped-gift`, and the other three keys happen to equal their object. Renaming a key leaves the
 * drawing as it is; changing a value changes the drawing.
 */
export const campaign = { 'red-envelope': 'red-envelope', gift: 'wrapped-gift', coin: 'coin', trophy: 'trophy' }

/**
 * Keys and objects differ for `card`, `bags` and `speech`, so a key can't be used as an object
 * name in place of its value. The objects `headphone`, `ticket`, `coin` and `speech-balloon` also
 * appear in other tables here, each with its own entry, so a change in this table leaves the
 * others alone.
 */
export const menu = {
  headphone: 'headphone',
  ticket: 'ticket',
  card: 'credit-card',
  coin: 'coin',
  bags: 'shopping-bags',
  star: 'star',
  speech: 'speech-balloon',
}

/** Grounds of posters: tint and things, each with its middle, foot and size. */
export const posters = {
  category_image_share: [
    'peach',
    ['milk-powder-1', 190, 1000, 250],
    ['perfume-1', 560, 1000, 250],
    ['shopping-bags', 375, 1030, 330],
    ['coffee-1', 175, 1078, 170],
    ['teddy-bear', 580, 1080, 170],
  ],
  brand_image_share: [
    'lilac',
    ['body-lotion-1', 185, 1000, 270],
    ['perfume-1', 570, 1000, 250],
    ['serum-1', 375, 1030, 380],
    ['cream-1', 200, 1078, 160],
    ['lipstick', 560, 1080, 160],
  ],
  top_image_share: [
    'lemon',
    ['fish-oil-1', 180, 1000, 250],
    ['red-wine-1', 575, 1000, 300],
    ['trophy', 375, 1040, 370],
    ['honey-pot', 185, 1080, 160],
    ['1st-place-medal', 570, 1080, 150],
  ],
  Group_list_image_share: [
    'rose',
    ['diapers-1', 180, 1000, 250],
    ['shampoo-1', 580, 1000, 270],
    ['wrapped-gift', 375, 1040, 350],
    ['red-envelope', 190, 1080, 170],
    ['coin', 565, 1080, 140],
  ],
  invitation: [
    ['perfume-1', 330, 508, 210],
    ['milk-powder-1', 765, 508, 210],
    ['shopping-bags', 550, 532, 270],
    ['wrapped-gift', 895, 512, 150],
    ['cream-1', 200, 512, 120],
  ],
  raffle: [
    ['suitcase-1', 165, 610, 220],
    ['perfume-1', 590, 600, 210],
    ['handbag-1', 375, 630, 300],
    ['watch-1', 205, 660, 130],
    ['headphones-1', 560, 665, 150],
  ],
}
