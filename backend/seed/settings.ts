/*
 * Writes the service's settings into the records, under the keys by which they are looked up.
 * Texts from the neighbouring files go in beside a few values made here; some are stored as plain
 * text, some as JSON text and some as arrays.
 */
import type { Records } from '../records'
import { verificationAward } from '../routes/settings'
import { privacyPolicy, termsOfService } from './legal'
import { prompts } from './prompts'
import { promptTags } from './promptTags'
import { t } from './texts'

/**
 * The lines carry no language code, so their order is all that tells the languages apart. A line
 * can't contain the separator itself.
 */
const riskWarning = t(
  [
    'Be kind, and keep your money. Nobody from MIVO AI ever asks for a password or a payment in a chat.',
    'अच्छे रहें और अपने पैसे बचाकर रखें। MIVO AI चैट में कभी पासवर्ड या भुगतान नहीं माँगता।',
    'お互いに思いやりを。MIVO AIがチャットでパスワードや支払いを求めることはありません。',
    'Seja gentil e cuide do seu dinheiro. O MIVO AI nunca pede senha nem pagamento no chat.',
    'Seja gentil e proteja o seu dinheiro. O MIVO AI nunca pede a palavra-passe nem pagamentos no chat.',
    '友善交流，守好钱包。MIVO AI 不会在聊天中索要密码或付款。',
    '友善交流，守好錢包。MIVO AI 不會在聊天中索取密碼或付款。',
  ].join(' | '),
)

/**
 * A key that already has a value is overwritten.
 */
export function seedSettings(records: Records) {
  // The award is a number in the code and text in the settings. In the terms, a real line break
  // becomes two characters, a backslash and an n, so whoever shows them has to turn these back.
  const settings = {
    gaid: 'G-TEST0001',
    verification_award: String(verificationAward),
    ai_prompts: prompts,
    ai_tags: promptTags,
    privacy_policy: privacyPolicy,
    // A text of its own for every language is stored as JSON text.
    group_chat_risk_warning: JSON.stringify(riskWarning),
    // As an editor that escapes line breaks would have stored it.
    terms_service: termsOfService.replaceAll('\n', '\\n'),
  }
  for (const [key, value] of Object.entries(settings)) records.settings.set(key, value)
}
