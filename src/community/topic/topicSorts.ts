/** The orders of a topic's posts, each with the backend's word for it. */
export const topicSorts = { latest: 'latest', popular: 'hot' }

export type TopicSort = keyof typeof topicSorts

export const topicSortKeys = Object.keys(topicSorts) as TopicSort[]
