import type { PublishForm } from '#/publish/publishForm'
import type { CompetitionOption } from './usePublishOptions'
import type { PublishTagOption } from './publishTags'

interface Offer {
  topicTags: PublishTagOption[]
  competitions: CompetitionOption[]
  areTagsSettled: boolean
  areCompetitionsSettled: boolean
  /** The tags of the post that is edited; null for a new one. */
  postTagIds: string[] | null
  fromCompetition: boolean
}

type Choice = Required<
  Pick<PublishForm, 'selectedTagIDs' | 'visibility'> & { selectedCompetition: string }
>

/**
 * What is really chosen. Once it is known what is on offer, a tag without a chip or a competition
 * that has ended no longer counts: nobody would see that it is published along.
 */
export function resolveChoice(form: PublishForm, offer: Offer): Choice {
  const { topicTags, competitions, postTagIds, fromCompetition } = offer
  const wanted = form.selectedCompetition?.trim() ?? ''
  const offered = competitions.map(({ value }) => value)
  let selectedCompetition = wanted
  let selectedTagIDs = form.selectedTagIDs

  if (postTagIds) {
    // An entry stays what it is, also when its competition is over and its tag is like any other.
    selectedCompetition = offered.find((value) => postTagIds.includes(value)) ?? ''
    selectedTagIDs = [...new Set([wanted, ...selectedTagIDs])].filter(
      (id) => id && id !== selectedCompetition,
    )
  } else if (offer.areCompetitionsSettled) {
    const first = fromCompetition ? offered[0] : undefined
    selectedCompetition =
      form.selectedCompetition === undefined
        ? (first ?? '')
        : (offered.find((value) => value === wanted) ?? '')
  }
  if (offer.areTagsSettled) {
    selectedTagIDs = selectedTagIDs.filter(
      (id) => postTagIds?.includes(id) || topicTags.some((tag) => tag.id === id),
    )
  }
  const visibility = selectedCompetition ? 'public' : form.visibility
  return { selectedTagIDs, selectedCompetition, visibility }
}
