import { settings } from '@settings'

/** A read-only view of named values, which fails for a name that it doesn't hold. */
export const Enum = <Values extends object>(values: Values): Readonly<Values> =>
  new Proxy(values, {
    get(target, name) {
      if (!(name in target)) throw new Error(`"${String(name)}" value does not exist in the enum`)
      return Reflect.get(target, name)
    },
    set() {
      throw new Error('Cannot add a new value to the enum')
    },
  })

/**
 * The template ids of the raffle's subscription messages, which the mini program sends. No page of this client reads
 * them: `useParticipation` asks for the shared set "8".
 */
export const templateSets = Enum({
  zeroActivityClick: settings.messageTemplates['8'] ?? [],
  zeroActivitySilent: settings.messageTemplates.zeroActivitySilent ?? [],
})
