/**
 * Holds the look of the statement's slides as data: sky colours, text accent and moving pictures
 * for each named scene. The picture files are collected at build time, and `artwork` turns a bare
 * file name into its address. The story picks a scene by name, and `SceneName` is derived from the
 * table, so a misspelt scene there does not compile. File names in the sprites are plain strings
 * and get no such check.
 */
const files = import.meta.glob<string>('/src/static/annual/*.{svg,webp}', { eager: true, import: 'default' })

/** The address of one of the statement's pictures, by its file name. */
export const artwork = (file: string) => files[`/src/static/annual/${file}`]!

/** A moving picture. Its motion is a class of `scene-sprite.vue`. */
export interface Sprite {
  /**
   * A name with its extension, as `artwork` expects it. It must exist in the folder as svg or
   * webp, or the lookup yields undefined despite its type.
   */
  file: string
  motion:
    | 'drift'
    | 'cross'
    | 'twinkle'
    | 'float'
    | 'rise'
    | 'lift'
    | 'fall'
    | 'sail'
    | 'pop'
    | 'drop'
    | 'fade'
    | 'part-left'
    | 'part-right'
  /** Left, bottom and width in rpx. Curtains have none: they cover the slide. */
  box?: [number, number, number]
  /** In seconds. */
  duration: number
  /**
   * In seconds. The four goods of `street` use 1, 3, 5 and 7 with a duration of 0.7, so each has
   * finished popping up before the next begins.
   */
  delay?: number
  /**
   * From 0 to 1, as in CSS; the clouds use 0.95 by day and 0.18 over the evening street.
   */
  opacity?: number
}

/**
 * The stops of `sky` are listed with rising heights, and the last one reaches 1400 or more.
 */
interface Scene {
  /** Colour stops from the bottom up. They are lengths, so that the horizon keeps its colour on every phone. */
  sky: [colour: string, height: number][]
  /**
   * Left out for the two light scenes and for `city`.
   */
  hasStars?: boolean
  /** Takes dark text. */
  isLight?: boolean
  /** The colour of the figures. */
  accent: string
  /**
   * May be empty, as for `night`.
   */
  sprites: Sprite[]
}

/**
 * A large and a small cloud of the same speed setting. Their delays of 3 and 7 seconds keep them
 * from setting off together.
 */
const clouds = (duration: number, opacity: number): Sprite[] => [
  { file: 'cloud.svg', motion: 'drift', box: [60, 600, 240], duration, delay: 3, opacity },
  { file: 'cloud.svg', motion: 'drift', box: [480, 700, 170], duration, delay: 7, opacity },
]

/**
 * Shared by `fireworks` and `night`, so the sky stays the same from one to the other. A change
 * here affects both.
 */
const NIGHT_SKY: Scene['sky'] = [
  ['#8A3FA8', 260],
  ['#43208A', 640],
  ['#170B38', 1400],
]

/** One day in a canal town. A scene's name is that of its landscape picture. */
const table = {
  dawn: {
    sky: [
      ['#FFC4A0', 400],
      ['#D470B0', 640],
      ['#6A35B8', 920],
      ['#24104F', 1500],
    ],
    hasStars: true,
    accent: '#FFE2A8',
    sprites: [
      { file: 'bird.svg', motion: 'drift', box: [240, 640, 50], duration: 15, delay: 1 },
      { file: 'bird.svg', motion: 'drift', box: [300, 690, 38], duration: 15, delay: 5 },
      { file: 'bird.svg', motion: 'drift', box: [470, 620, 30], duration: 15, delay: 10 },
      { file: 'star.svg', motion: 'twinkle', box: [50, 860, 70], duration: 2.4 },
      { file: 'star.svg', motion: 'twinkle', box: [630, 1040, 90], duration: 3.1 },
      { file: 'airplane.svg', motion: 'cross', box: [460, 730, 220], duration: 10, delay: 5 },
    ],
  },
  terraces: {
    sky: [
      ['#FFFBE8', 420],
      ['#DDF0FB', 760],
      ['#A9D2F7', 1600],
    ],
    isLight: true,
    accent: 'var(--brand)',
    sprites: [
      ...clouds(10, 0.95),
      { file: 'balloon.svg', motion: 'float', box: [400, 400, 270], duration: 4 },
      { file: 'cloud-bank.svg', motion: 'part-left', duration: 5 },
      { file: 'cloud-bank.svg', motion: 'part-right', duration: 5 },
    ],
  },
  blossoms: {
    sky: [
      ['#FFF6EC', 440],
      ['#FFE6EA', 860],
      ['#EBD4FA', 1600],
    ],
    isLight: true,
    accent: '#C81E5B',
    sprites: [{ file: 'gift-on-balloons.webp', motion: 'rise', box: [225, 220, 310], duration: 3 }],
  },
  sea: {
    sky: [
      ['#5C56C0', 320],
      ['#25227A', 720],
      ['#0B0A2E', 1500],
    ],
    hasStars: true,
    accent: '#FFD98A',
    sprites: [
      { file: 'meteor.svg', motion: 'fall', box: [440, 1080, 300], duration: 4 },
      { file: 'meteor.svg', motion: 'fall', box: [260, 700, 220], duration: 4, delay: 2 },
      { file: 'ship.svg', motion: 'sail', box: [270, 206, 330], duration: 9 },
    ],
  },
  city: {
    sky: [
      ['#FFB878', 300],
      ['#F06A8A', 560],
      ['#96308E', 860],
      ['#3A1470', 1500],
    ],
    accent: '#FFF0A0',
    sprites: [...clouds(10, 0.3), { file: 'gem-balloon.webp', motion: 'lift', box: [480, 400, 220], duration: 8 }],
  },
  street: {
    sky: [
      ['#9AD8C0', 360],
      ['#1A607C', 600],
      ['#0C2248', 1400],
    ],
    hasStars: true,
    accent: '#FFD98A',
    sprites: [
      ...clouds(15, 0.18),
      { file: 'milk-powder.webp', motion: 'pop', box: [192, 215, 104], duration: 0.7, delay: 1 },
      { file: 'serum.webp', motion: 'pop', box: [280, 215, 104], duration: 0.7, delay: 3 },
      { file: 'perfume.webp', motion: 'pop', box: [364, 215, 104], duration: 0.7, delay: 5 },
      { file: 'coffee.webp', motion: 'pop', box: [454, 215, 104], duration: 0.7, delay: 7 },
    ],
  },
  fireworks: {
    sky: NIGHT_SKY,
    hasStars: true,
    accent: '#FFD98A',
    sprites: [
      { file: 'sky-lanterns.svg', motion: 'fade', box: [0, 290, 750], duration: 2, delay: 6 },
      { file: 'snapshot.svg', motion: 'drop', box: [195, 370, 370], duration: 1.4 },
    ],
  },
  night: { sky: NIGHT_SKY, hasStars: true, accent: '#FFD98A', sprites: [] },
} satisfies Record<string, Scene>

/**
 * `satisfies` checks the table but keeps its keys, so this is the union of the eight names and not
 * just `string`.
 */
export type SceneName = keyof typeof table
/**
 * Widened to `Scene`, so that optional fields such as `isLight` can be read from whichever scene
 * is current.
 */
export const scenes: Record<SceneName, Scene> = table
