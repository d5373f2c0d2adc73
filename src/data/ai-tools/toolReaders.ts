/*
 * Turns raw answers about tools, categories and core plays into the types of toolTypes, and picks
 * what lists show of them. Small readers are nested into larger ones: options into fields, fields
 * into a tool, tools into a category. The helpers at the end work on records that have been read.
 */
import { pickLocalizedText } from '#/core/language/pickLocalizedText'
import { idOf } from '#/core/normalizeIdText'
import {
  listReader,
  readAddress,
  readLocaleMap,
  readLocalized,
  readText,
  recordReader,
} from '#/core/readRecord'
import type {
  AiTool,
  AiToolCategory,
  AiToolField,
  AiToolFieldOption,
  CorePlayCategory,
  ToolText,
} from './toolTypes'

/**
 * An option's value may be text, a number or a boolean, so it belongs to none of these kinds.
 */
const readOption = recordReader<AiToolFieldOption>({
  texts: ['iconPosition', 'badgeColor', 'valueColor'],
  others: { label: readLocalized, subLabel: readLocalized, badge: readLocalized },
})

const readField = recordReader<AiToolField>({
  texts: ['key', 'position', 'mode', 'fromKey', 'to'],
  counts: [
    'min',
    'max',
    'step',
    'sliderMinValue',
    'sliderMaxValue',
    'columns',
    'rows',
    'maxLength',
    'maxCount',
    'minCount',
    'maxSizeMb',
  ],
  others: {
    label: readLocalized,
    description: readLocalized,
    tips: readLocalized,
    placeholder: readLocalized,
    valueLabel: readLocalized,
    options: listReader(readOption),
    fileTypes: listReader(readText),
  },
})

/**
 * Both picture lists are read address by address, one for each layout.
 */
const readBanner = recordReader<NonNullable<AiTool['banner']>>({
  texts: ['title', 'subTitle'],
  others: { pc: listReader(readAddress), h5: listReader(readAddress) },
})

/**
 * The price table in metadata has no reader here: computeToolCost checks its entries itself and
 * passes over those that are no record or no finite number.
 */
export const readTool = recordReader<AiTool>({
  texts: ['name', 'toolType', 'coverMimeType', 'outputMimeType'],
  addresses: ['cover', 'coverImage'],
  others: {
    displayName: readLocalized,
    description: readLocalized,
    banner: readBanner,
    uiConfig: recordReader<NonNullable<AiTool['uiConfig']>>({
      others: { fields: listReader(readField) },
    }),
  },
})
export const readTools = listReader(readTool)

/**
 * Unlike a tool's name, which may also be plain text, a category's display name is read as a
 * locale map only.
 */
const readCategory = recordReader<AiToolCategory>({
  texts: ['name'],
  others: { displayName: readLocaleMap, tools: readTools },
})

/** One without an id leads nowhere: asked for its tools, the backend would refuse. */
export const readCategories = (value: unknown) => listReader(readCategory)(value)?.filter(idOf)

/**
 * description and subTitle stay text here, even where they hold the JSON of a locale map.
 */
export const readCorePlays = listReader(
  recordReader<CorePlayCategory>({
    texts: ['name', 'description', 'subTitle', 'targetType', 'targetId'],
    addresses: ['cover', 'peCover', 'targetUrl'],
    counts: ['sortWeight'],
  }),
)

/** A tool's or category's name in lists; "" when it has none. */
export const toolListText = (text: ToolText | undefined, locale: string) =>
  typeof text === 'string' ? '' : pickLocalizedText(text, locale, ['zh-hans', 'en'])

/** The tools or categories that people may use; none of what turns out to be no list. */
export const activeOnly = <T extends { isActive?: boolean }>(list?: (T | null)[] | null): T[] =>
  Array.isArray(list) ? list.filter((entry): entry is T => entry?.isActive === true) : []

/**
 * Gives "" for a blank address or a value that is none, such as 5, so that `||` in
 * pickAiToolListCover moves on to the next cover.
 */
const trimmed = (address: unknown) => readAddress(address)?.trim() ?? ''

/** The app plays covers that move; browsers are given the still one. */
export const pickAiToolListCover = (tool: AiTool, isNativeApp: boolean) =>
  (!isNativeApp && trimmed(tool.coverImage)) || trimmed(tool.cover)
