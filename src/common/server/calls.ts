/*
 * Adds four server calls to the shared `Calls` interface, tying each path to its fields and its
 * reply type.
 */
import type { LoginResult } from './session'

/**
 * The import makes this file a module, so the block extends the existing declaration instead of
 * replacing it.
 */
declare module '@/common/calls' {
  interface Calls {
    'SNSTC/sns/sso/v1/refreshToken': { fields: { refreshToken: string }; reply: Reply<LoginResult> }
    'SNSTC/sns/sso/v1/quietLogin': {
      fields: { mobileNumber: string; refreshToken: string; unionId?: string }
      reply: Reply<LoginResult>
    }

    /** Returns the picture's path below the image root. */
    'ORDERTK/upload/v1/uploadFile': { via: 'uploadImage'; fields: { imageFile: File }; reply: Reply<string> }
    'MEMBERTK/identity/v1/saveImage': {
      via: 'uploadImage'
      fields: { imageFile: File }
      reply: Reply<{ imgUrl: string; imgUri: string }>
    }
  }
}
