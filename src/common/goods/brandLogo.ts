/*
 * Builds a brand logo's address from the stored domain and the id.
 */
import { localStore } from '@/common/storage/localStore'

export const brandLogo = (id: string) => `${localStore.getDomainNameAddress()}api/VIRAVOV/ORV-DE/brand/${id}.png`
