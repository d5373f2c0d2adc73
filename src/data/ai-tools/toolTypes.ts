import type { RecordId } from '#/core/normalizeIdText'
import type { LocaleMap } from '#/core/language/pickLocalizedText'

/** Texts of a tool come plain or per locale. */
export type ToolText = string | LocaleMap | null

/**
 * One tool, as the server defines it. Ids are longer than a number can hold: make them text with
 * `normalizeIdText` before they are compared or linked to.
 */
export interface AiTool {
  id?: RecordId
  /** Machine name. "ai_comic_scripts" opens a page of its own, "novel" writes text. */
  name?: string
  displayName?: ToolText
  description?: ToolText
  toolType?: string
  categoryID?: RecordId
  isActive?: boolean
  /** A picture or a video. */
  cover?: string | null
  /** Always a picture. */
  coverImage?: string | null
  coverMimeType?: string
  banner?: {
    pc?: string[] | null
    h5?: string[] | null
    title?: string
    subTitle?: string
  } | null
  uiConfig?: { fields?: AiToolField[] | null } | null
  /** The prices of a run: form field key -> value as text -> coins. Read with `computeToolCost`. */
  metadata?: Record<string, unknown> | null
  /** The price of a run to which no entry of the price table applies. */
  costPoints?: number | null
  /** "image", "video", "audio" or "text". */
  outputMimeType?: string
  singleInput?: boolean
}

export interface AiToolCategory {
  id?: RecordId
  name?: string
  displayName?: LocaleMap | null
  isActive?: boolean
  /** Only where the request asked for them. */
  tools?: AiTool[] | null
}

/** What a form field is. Any other type is drawn by nothing, and its value is sent as it stands. */
export type AiToolFieldType =
  | 'slider'
  | 'number'
  | 'image_ratio'
  | 'option_group'
  | 'select'
  | 'lora_selector'
  | 'label_input'
  | 'advanced_input'
  | 'input'
  | 'textarea'
  | 'image'
  | 'video'
  | 'audio'
  | 'original_image_width'
  | 'original_image_height'

export interface AiToolFieldOption {
  value: string | number | boolean
  label?: ToolText
  subLabel?: ToolText
  iconPosition?: string
  /** Marks the option "VIP" or "V". */
  vipLabel?: boolean
  vLabel?: boolean
  badge?: ToolText
  badgeColor?: string
  valueColor?: string
}

interface SizeLimit {
  min?: number
  max?: number
}

/** One field of a tool's form. */
export interface AiToolField {
  /** The parameter that the value is sent as; dots lead into nested objects. */
  key: string
  type: AiToolFieldType
  label?: ToolText
  description?: ToolText
  tips?: ToolText
  placeholder?: ToolText
  required?: boolean
  /** Not drawn, but checked and sent like the others. */
  hidden?: boolean
  disabled?: boolean
  advancedSetting?: boolean
  /** Where the media stand: "top" or "bottom", told by the first media field. */
  position?: string
  defaultValue?: unknown

  min?: number
  max?: number
  step?: number
  valueLabel?: ToolText
  /** The bounds of a number field, despite the names. */
  sliderMinValue?: number
  sliderMaxValue?: number

  options?: AiToolFieldOption[] | null
  showSearch?: boolean
  /** "text", "ratio" or "image" options; "original" or "custom" image ratios. */
  mode?: string
  columns?: number

  rows?: number
  maxLength?: number
  enable?: boolean
  showEnableSwitch?: boolean

  multiple?: boolean
  maxCount?: number
  minCount?: number
  fileTypes?: string[] | null
  maxSizeMb?: number

  /** The media field whose picture this one measures. */
  fromKey?: string
  fixedRatio?: boolean
  widthLimit?: SizeLimit | null
  heightLimit?: SizeLimit | null
  /** The parameter that chosen tags are added to. */
  to?: string
}

/** A big entry card of the creation home. */
export interface CorePlayCategory {
  id?: RecordId
  name?: string
  /** Title and subtitle: plain, or the JSON text of a locale map. */
  description?: string
  subTitle?: string
  cover?: string
  /** For narrow screens. */
  peCover?: string
  /** "one-stop-tool", "link", "category"; all else is a tool. */
  targetType?: string
  targetId?: string
  targetUrl?: string
  sortWeight?: number
  coin?: number | string | null
}
