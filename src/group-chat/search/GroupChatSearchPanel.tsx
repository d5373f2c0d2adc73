/*
 * Puts the group search together: `KeywordSearch` owns the field, the request and the results, and
 * `FoundGroups` draws them. The panel itself holds no state; it supplies the labels and the API
 * call, and passes `change` on so that a joined group can be updated among the results.
 */
import { groupChatApi } from '#/data/group-chat/groupChatApi'
import type { GroupChat } from '#/data/group-chat/groupChatTypes'
import { MobilePageHeader } from '#/header/MobilePageHeader'
import { getGroupChatLabels } from '../groupChatLabels'
import { FoundGroups } from './FoundGroups'
import { KeywordSearch } from './KeywordSearch'
import styles from './GroupChatSearchPanel.module.css'

interface Props {
  locale: string
  /** Stands in a dialog, which has the title. */
  embedded?: boolean
  /**
   * Reached only through the header, so it isn't called while the panel is embedded.
   */
  onBack: () => void
  onOpenGroup: (group: GroupChat) => void
}

/** Finds groups by name or number, to join or to open them. */
export default function GroupChatSearchPanel({
  locale,
  embedded = false,
  onBack,
  onOpenGroup,
}: Props) {
  const labels = getGroupChatLabels(locale)
  // Header and page styling go together: embedded, both are left out, since the dialog around it
  // already has a title.
  return (
    <div className={`${styles.panel} ${embedded ? '' : styles.page}`}>
      {!embedded && (
        <MobilePageHeader
          locale={locale}
          title={labels.searchGroup}
          isLayer
          onBack={onBack}
          className={styles.header}
        />
      )}
      <div className={styles.body}>
        <KeywordSearch
          locale={locale}
          texts={{
            placeholder: labels.searchPlaceholder,
            action: labels.searchAction,
            empty: labels.noSearchResults,
            failed: labels.unavailable,
          }}
          search={(keyword, signal) => groupChatApi.searchGroupChats({ keyword, signal })}
        >
          {(groups, change) => <FoundGroups {...{ groups, change, locale, labels, onOpenGroup }} />}
        </KeywordSearch>
      </div>
    </div>
  )
}
