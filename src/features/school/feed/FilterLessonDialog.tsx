/*
 * Collects the choices of four option groups in a draft and hands them over together. `sectionsOf`
 * brings the server's differently shaped lists into one form, `Options` draws each as chips, and a
 * pressed chip changes only `pending`. The apply button of the sheet passes that draft to
 * `search`; the reset button empties it and searches at once. `OptionSheet` closes itself after
 * either.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { chipRow } from '@/ui/form/Chip';
import { Icon } from '@/ui/Icon';
import { RecordView } from '@/ui/page/RecordView';
import type { LoadedRecord } from '@/ui/page/useRecord';
import { Touch } from '@/ui/Touch';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors, textStyles } from '@/ui/theme';
import type { Choice } from '../api';
import type { LessonFilterOptions, Option } from '../types';
import type { LessonChoices } from './filter';
import { LabelItem, OptionSheet } from './sheetParts';

interface FilterLessonDialogProps {
  showSortDialog: boolean;
  /** The choices that the sheet opens with. */
  start: LessonChoices;
  allFilter: LoadedRecord<LessonFilterOptions>;
  search: (choices: LessonChoices) => void;
  onClose: () => void;
}

/**
 * Teachers and points lie one level deep in their rows, and rows without one are dropped; a level
 * goes by its `son_category_id`. `as const` keeps each `field` a literal type, so that
 * `pending[field]` is checked against the names of the request.
 */
const sectionsOf = (all: LessonFilterOptions) =>
  [
    { title: '课程类型', field: 'type', options: all.goods_type },
    {
      title: '老师',
      field: 'teacher_id',
      options: all.teacher_list?.flatMap(({ teacher }) => teacher ?? []),
      folds: true,
    },
    {
      title: '课程等级',
      field: 'course_level',
      options: all.course_level_list?.map(({ son_category_id: id, name }) => ({ id, name })),
    },
    {
      title: '鉴定点',
      field: 'identification_point_id',
      options: all.identification_point_list?.flatMap(({ identification_point }) => identification_point ?? []),
      folds: true,
    },
  ] as const;

/** Narrows the feed by kind, teacher, level and authentication point; nothing counts until "筛选". */
export function FilterLessonDialog({ showSortDialog, start, allFilter, search, onClose }: FilterLessonDialogProps) {
  // Only the first render reads `start`; a dialog that stays mounted keeps its own draft.
  const [pending, setPending] = useState(start);
  // Passes an empty set of choices, not `start`: a dialog opened with `{ type: 4 }` is reset to no
  // type at all.
  const reset = () => {
    setPending({});
    search({});
  };
  return (
    <OptionSheet
      visible={showSortDialog}
      title="课程筛选"
      onClose={onClose}
      onReset={reset}
      onApply={() => search(pending)}
    >
      <RecordView record={allFilter} isSmall>
        {(all) =>
          sectionsOf(all).map(({ field, ...section }) => (
            <Options
              key={field}
              {...section}
              chosen={pending[field]}
              onChoose={(id) => setPending({ ...pending, [field]: id })}
            />
          ))
        }
      </RecordView>
    </OptionSheet>
  );
}

interface OptionsProps {
  title: string;
  options?: Option[];
  folds?: boolean;
  chosen?: Choice;
  onChoose: (id: Choice) => void;
}

function Options({ title, options = [], folds, chosen, onChoose }: OptionsProps) {
  const [showsAll, setShowsAll] = useState(false);
  // A group that the server left out gives no title either. The return has to stay below
  // `useState`, as hooks must run in each render.
  if (options.length === 0) return null;
  // Five options stand without a button; of six, five show until it is pressed. A chosen option
  // that is folded away stays chosen, since the choice lives in the dialog.
  const isLong = folds && options.length > 5;
  return (
    <>
      <SectionTitle title={title} />
      <View style={chipRow}>
        {(isLong && !showsAll ? options.slice(0, 5) : options).map(({ id, name }) => {
          // Compared as text, so that 7 and '7' match. Pressing the chosen chip again gives '',
          // which leaves the field in the choices but marks no chip.
          const isChosen = String(id) === String(chosen);
          return <LabelItem key={id} text={name} isChosen={isChosen} onPress={() => onChoose(isChosen ? '' : id)} />;
        })}
        {isLong && (
          <Touch style={styles.more} onPress={() => setShowsAll(!showsAll)}>
            <Text style={textStyles.caption}>{showsAll ? '收起更多' : '查看更多'}</Text>
            <Icon name={showsAll ? 'chevron-up' : 'chevron-down'} size={28} color={colors.caption} />
          </Touch>
        )}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  more: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    width: scaleSizeW(222),
    height: scaleSizeW(76),
    borderRadius: scaleSizeW(12),
    backgroundColor: colors.field,
  },
});
