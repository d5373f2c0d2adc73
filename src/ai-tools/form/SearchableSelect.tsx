import { useTexts } from '#/core/language/texts'
import { Select } from '#/ui/kit/Select'
import type { ChoiceProps } from './AiSelect'
import controls from '#/ai-tools/form/controls.module.css'
import styles from './AiSelect.module.css'

/** Opens at once: it loads when somebody presses the closed list. */
export default function SearchableSelect({ labels, chosen, onChoose, ...props }: ChoiceProps) {
  const t = useTexts('creation.aiTool')
  return (
    <div className={`${controls.control} ${styles.searchable}`}>
      <Select
        {...props}
        variant="borderless"
        // The frame around it shows the focus.
        style={{ outline: 'none' }}
        classNames={{ popup: { root: styles.list } }}
        showSearch={{ optionFilterProp: 'label' }}
        defaultOpen
        autoFocus
        value={chosen < 0 ? undefined : chosen}
        listHeight={7 * 44}
        notFoundContent={t('noOptions')}
        options={labels.map((label, place) => ({ label, value: place }))}
        onChange={(place) => onChoose(place as number)}
      />
    </div>
  )
}
