/*
 * Checks tracking events against a table that lists, for each event name, which payload fields
 * must be texts and which must be numbers. checkEvent looks up the name, then tests the payload,
 * and throws a Refusal with status 400 at the first mismatch. An event that passes returns
 * nothing.
 */
import { Refusal } from './envelope'
import { recordOf } from './request'

/**
 * Splitting an empty string gives one empty name; the filter drops it, so navigation, which has no
 * numbers, asks for none.
 */
const fields = (texts: string, numbers = '') => ({
  text: texts.split(' '),
  number: numbers.split(' ').filter(Boolean),
})

const screen = 'click_x_percent click_y_percent screen_width screen_height'

/** What the two tracking scripts send, with the fields that each event always has. */
const events = new Map(
  Object.entries({
    videoEvent: fields(
      'media_id video_id video_title video_type_id video_type_name video_content_type recommend_trace_id video_tag_key video_tag_name video_behavior_key',
      'video_duration play_duration play_progress',
    ),
    keywordSearch: fields(
      'keyword search_content_type search_trace_id search_id',
      'search_result_count',
    ),
    keywordClick: fields(
      'keyword click_item_id click_item_type_key click_item_type_name search_trace_id',
      'click_position',
    ),
    appPageView: fields(
      'user_type page_key page_name current_page_key current_page_name referrer_page_key referrer_page_name recommend_trace_id',
      'page_load_time',
    ),
    pageClick: fields(
      'page_key page_name recommend_trace_id referrer_page_key referrer_page_name',
      `click_page_x click_page_y ${screen}`,
    ),
    navigation: fields('navigation_key navigation_name'),
    appInstall: fields('trace_id', 'attribution_flag'),
    landingPageView: fields('landing_page_id'),
    landingPageClick: fields(
      'landing_page_id tab_key tab_name trace_id',
      `click_coordinates_x click_coordinates_y ${screen}`,
    ),
  }),
)

/** Refuses an event that is not of its form, and says which field is wrong. */
export function checkEvent(event: unknown) {
  const { name, payload } = recordOf(event)
  const known = typeof name === 'string' ? events.get(name) : undefined
  if (!known) throw new Refusal(400, `There is no event "${String(name)}"`)
  const given = recordOf(payload)
  // Texts are checked before numbers, and the first wrong field is the one reported. An empty text
  // passes, but a number sent as "3" does not, nor does NaN. Fields outside the table are ignored.
  const wrong =
    known.text.find((field) => typeof given[field] !== 'string') ??
    known.number.find((field) => !Number.isFinite(given[field]))
  if (wrong) throw new Refusal(400, `${String(name)} has no proper "${wrong}"`)
}
