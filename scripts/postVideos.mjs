/** Makes the stand-in's post videos from their posters: a slow zoom of six seconds. Needs ffmpeg; they are committed. */
import { execFileSync } from 'node:child_process'
import { readdirSync } from 'node:fs'

const ZOOM = "scale=2160:-1,zoompan=z='1+0.3*sin(PI*on/150)':x='(iw-iw/zoom)/2':y='(ih-ih/zoom)/2':d=150:s=540x960"

for (const file of readdirSync('gateway/pictures/post')) {
  const topic = file.match(/^video-(\w+)\.webp$/)?.[1]
  if (!topic) continue
  const input = ['-y', '-v', 'error', '-i', `gateway/pictures/post/${file}`, '-vf', ZOOM]
  const coding = ['-c:v', 'libvpx-vp9', '-crf', '42', '-b:v', '0', '-cpu-used', '4', '-pix_fmt', 'yuv420p']
  execFileSync('ffmpeg', [...input, ...coding, `gateway/pictures/video/post-${topic}.webm`], { stdio: 'inherit' })
}
