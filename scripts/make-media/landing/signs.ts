/*
 * Makes the markup and styles of buttons, a panel for a code and a card of instructions, all meant
 * to become pictures. Small helpers join an icon with its text, and the exported objects pair each
 * result with a name. The strings hold no styles, so signStyles must be on the page that draws
 * them, and the labels go in unescaped, as markup.
 */
import {
  ArrowDown,
  Download,
  Globe,
  Handshake,
  Send,
  Settings,
  ShieldCheck,
  Smartphone,
  TrendingUp,
} from 'lucide-react'
import type { LucideIcon } from 'lucide-react'
import { mark } from '../marks.ts'
import { icon } from './screens.ts'

/** What the Chinese pages show in place of a button with a text: the same button as a picture. */
const contact = (sign: LucideIcon, label: string) =>
  `<div class="contact">${icon(sign)}${label}</div>`
/**
 * Same parts as contact, but the styles stack the icon above the label. With its margins the
 * button takes 446 by 230: 402 + 2 × 22 and 194 + 2 × 18.
 */
const action = (sign: LucideIcon, label: string) =>
  `<div class="action">${icon(sign)}${label}</div>`

export const contacts = {
  'btn-business-cooperation': contact(Handshake, '商务合作'),
  'btn-official-telegram': contact(Send, '官方 TG'),
  'btn-traffic-partnership': contact(TrendingUp, '流量合作'),
}
export const actions = {
  'btn-download-app': action(Download, '下载 App'),
  'btn-visit-web': action(Globe, '访问网页版'),
}

/** The code lies on its white field; the page writes beside it in the visitor's language. */
export const qrPanel = `<div class="panel"><b></b>${icon(Smartphone)}${icon(ArrowDown, 'down')}</div>`

/**
 * The English stands in a small inside the span; being a block, it falls on a line of its own
 * beneath the Chinese.
 */
const step = (number: number, sign: LucideIcon, title: string, english: string) =>
  `<li><b>${number}</b>${icon(sign)}<span>${title}<small>${english}</small></span></li>`

/** One picture for all languages, so each line stands there twice. */
export const iosTip = `<div class="tip">${mark}<h1>安装描述文件<small>Install the profile</small></h1><ol>
${step(1, Download, '下载完成后，打开“设置”', 'When it has loaded, open Settings')}
${step(2, Settings, '点击“已下载描述文件”', 'Tap “Profile Downloaded”')}
${step(3, ShieldCheck, '核对名称后点“安装”', 'Check the name, then tap Install')}
</ol></div>`

/**
 * The Chinese labels need Noto Sans CJK SC on the machine that draws, or another sans-serif takes
 * its place. The panel's ::after leaves 2px of the bright gradient free as a border; it would
 * cover the white field and the icons too, which is why those have z-index 1. The white field is
 * 168 wide, as high as the panel, hence square. The arrow sits in the middle of the phone: 72 + 20
 * and 40 + 52 both come to 92px from the right. `.tip > svg` reaches only the mark, which has no
 * width of its own, and not the icons in the steps.
 */
export const signStyles = `
  body { font-family: 'Noto Sans CJK SC', sans-serif; color: #fff; }
  .contact { display: flex; align-items: center; justify-content: center; gap: 10px; width: 201px; height: 63px; border: 2px solid #f472b6b0; border-radius: 40px; background: linear-gradient(100deg, #8b5cf640, #ec489940); font-size: 31px; font-weight: 600; }
  .contact svg { width: 30px; height: 30px; color: #ff9ad0; }
  .action { display: flex; flex-direction: column; align-items: center; justify-content: center; gap: 12px; width: 402px; height: 194px; margin: 18px 22px; border-radius: 48px; background: linear-gradient(115deg, #7c3aed, #ec4899); box-shadow: inset 0 2px #fff5; font-size: 38px; font-weight: 700; }
  .action svg { width: 62px; height: 62px; }
  .panel { position: relative; width: 711px; height: 168px; border-radius: 24px; background: linear-gradient(100deg, #7c3aed 10%, #ec4899); }
  .panel::after { content: ''; position: absolute; inset: 2px; border-radius: 22px; background: linear-gradient(100deg, #24124af5, #3a1440e8); }
  .panel b { position: absolute; z-index: 1; inset: 0 auto 0 0; width: 168px; border-radius: 22px; background: #fff; }
  .panel svg { position: absolute; z-index: 1; top: 32px; right: 40px; width: 104px; height: 104px; color: #ff8cc8; stroke-width: 1.3; }
  .panel .down { top: 62px; right: 72px; width: 40px; height: 40px; stroke-width: 2.4; color: #fff; }
  .tip { width: 640px; padding: 52px 44px 44px; background: #fff; color: #1c1633; text-align: center; }
  .tip > svg { width: 104px; }
  .tip h1 { margin: 14px 0 40px; font-size: 42px; line-height: 1.3; }
  .tip small { display: block; color: #6c6684; font-size: 24px; font-weight: 400; }
  .tip ol { display: grid; gap: 20px; margin: 0; padding: 0; list-style: none; text-align: left; }
  .tip li { display: flex; align-items: center; gap: 22px; padding: 24px 22px; border-radius: 26px; background: #f5effc; font-size: 28px; font-weight: 600; line-height: 1.35; }
  .tip li b { display: grid; flex: none; place-items: center; width: 46px; height: 46px; border-radius: 50%; background: linear-gradient(120deg, #8b5cf6, #ec4899); color: #fff; font-size: 25px; }
  .tip li svg { flex: none; width: 48px; height: 48px; color: #a03ad8; }
  .tip li small { font-size: 21px; }
`
