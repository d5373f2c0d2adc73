import type { Records } from '../records'
import { verificationAward } from '../routes/settings'
import { privacyPolicy, termsOfService } from './legal'
import { prompts } from './prompts'
import { promptTags } from './promptTags'

export function seedSettings(records: Records) {
  const settings = {
    gaid: 'G-TEST0001',
    verification_award: String(verificationAward),
    ai_prompts: prompts,
    ai_tags: promptTags,
    privacy_policy: privacyPolicy,
    // As an editor that escapes line breaks would have stored it.
    terms_service: termsOfService.replaceAll('\n', '\\n'),
  }
  for (const [key, value] of Object.entries(settings)) records.settings.set(key, value)
}
