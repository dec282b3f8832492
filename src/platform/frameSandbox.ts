/** For every frame. Above all it keeps the framed page, or one that it links to, from replacing the client. */
export const FRAME_SANDBOX = 'allow-scripts allow-same-origin allow-forms allow-popups allow-downloads'
