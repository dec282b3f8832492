/**
 * Plays the client's own tunes on a synthesised music box and writes them as MP3: `node scripts/music.mjs`
 * The files are committed; run this only to change them. It needs `ffmpeg`.
 */
import { execFileSync } from 'node:child_process'

const RATE = 32_000
const BEAT = 0.6

/** A waltz. Each bar has its accompaniment, then six half beats of melody; "." lets a note ring on. */
const waltz = [
  ['C3 G3 E4', 'E5 . G5 . A5 G5'],
  ['B2 G3 D4', 'D6 . . . G5 .'],
  ['A2 E3 C4', 'C6 . A5 G5 E5 .'],
  ['E3 B3 G4', 'G5 . . . . .'],
  ['F2 C3 A3', 'A5 . C6 . D6 C6'],
  ['E3 G3 C4', 'G5 . E5 . C5 .'],
  ['D3 A3 F4', 'D5 E5 A5 . E5 .'],
  ['G2 D3 B3', 'D5 . . . . G4'],
  ['C3 G3 E4', 'E5 . G5 . A5 G5'],
  ['B2 G3 D4', 'D6 . . E6 D6 .'],
  ['A2 E3 C4', 'C6 . E6 . G6 .'],
  ['E3 B3 G4', 'E6 . . . D6 C6'],
  ['F2 C3 A3', 'A5 . D6 . C6 A5'],
  ['G2 D3 C4', 'G5 . A5 G5 D5 .'],
  ['C3 G3 E4', 'C5 . . . G5 .'],
  ['C3 G3 D4', 'C6 . . . . .'],
]

const frequencyOf = ([letter, octave]) => 440 * 2 ** (('C D EF G A B'.indexOf(letter) - 9) / 12 + (octave - 4))

/** Multiple of the frequency, loudness and seconds of decay of a tine's partials. */
const PARTIALS = [
  [1, 1, 0.8],
  [2, 0.3, 0.45],
  [4, 0.1, 0.14],
  [6.27, 0.03, 0.05],
]
/** Seconds and loudness of the sound itself and of the room's echoes. */
const ECHOES = [
  [0, 1],
  [0.13, 0.16],
  [0.45, 0.14],
  [0.9, 0.06],
]

/** What rings beyond the end is added at the start, so that a loop has no seam. */
function strike(samples, note, start, loudness) {
  const pace = 2 * Math.PI * frequencyOf(note)
  for (let index = 0; index < 4 * RATE; index++) {
    const time = index / RATE
    let sound = 0
    for (const [multiple, share, decay] of PARTIALS)
      sound += share * Math.sin(pace * multiple * time) * Math.exp(-time / decay)
    sound *= loudness * Math.min(1, time / 0.004)
    for (const [delay, share] of ECHOES)
      samples[(Math.round((start + delay) * RATE) + index) % samples.length] += sound * share
  }
}

function write(file, seconds, play) {
  const samples = new Float32Array(Math.round(seconds * RATE))
  play((...given) => strike(samples, ...given))
  const source = ['-f', 'f32le', '-ar', String(RATE), '-i', '-']
  execFileSync('ffmpeg', ['-y', '-v', 'error', ...source, '-b:a', '48k', file], { input: Buffer.from(samples.buffer) })
  console.log(file)
}

write('src/static/annual/annualS.mp3', waltz.length * 3 * BEAT, (play) => {
  waltz.forEach(([chord, melody], bar) => {
    chord.split(' ').forEach((note, beat) => play(note, (bar * 3 + beat) * BEAT, beat ? 0.08 : 0.12))
    melody.split(' ').forEach((note, half) => note === '.' || play(note, (bar * 3 + half / 2) * BEAT, 0.18))
  })
})

for (const [name, notes] of Object.entries({ greeting: ['C5', 'E5', 'G5'], answer: ['A5', 'E5'] })) {
  write(`src/static/annual/${name}.mp3`, 3, (play) => notes.forEach((note, index) => play(note, index * 0.16, 0.2)))
}

// The points wheel plays the waltz's melody at a quicker pace.
write('gateway/pictures/uniapp/activity/luckyWheel/music/music_bg.mp3', 8 * 1.2, (play) => {
  const notes = waltz.slice(8).flatMap(([, melody]) => melody.split(' '))
  notes.forEach((note, index) => note === '.' || play(note, index * 0.2, 0.16))
})
