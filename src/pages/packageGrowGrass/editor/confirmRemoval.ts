/*
 * Asks a question marked as destructive; callers await the answer before they remove anything.
 */
import { showPrompt } from '@/common/prompts/showPrompt'

export const confirmRemoval = (message: string) => showPrompt.confirm({ title: '通知', message, isDestructive: true })
