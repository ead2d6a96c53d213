/*
 * Offers two bottom sheets, one for official colours and one for official sizes, that report a
 * choice and then close. Each outer sheet mounts its content only while visible, so requests and
 * search text belong to one opening. The recognised series in `filter` narrows both lists, but
 * they treat its absence differently: colours are asked for anyway, sizes are not. Links to other
 * pages close the sheet before they navigate. The chosen value stays with the parent, which passes
 * it in as `chosen`.
 */
import { partition } from 'es-toolkit/array/partition';
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { getHermesColorList, getHermesSizeList } from '@/features/estimates/api';
import type { OfficialColor, OfficialSize, SeriesFilter } from '@/features/estimates/types';
import { Chip, chipRow } from '@/ui/form/Chip';
import { InputSearchUi } from '@/ui/form/InputSearchUi';
import { MainButton } from '@/ui/MainButton';
import { layout } from '@/ui/page/layout';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { Touch } from '@/ui/Touch';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { textStyles } from '@/ui/theme';
import { bidSize, inCm } from './rules';

/**
 * `T` is the colour or size being chosen. The sheets call `onChoose` and `onClose` separately, so
 * the parent needn't close the sheet in its choice handler.
 */
interface SheetProps<T> {
  visible: boolean;
  /** The recognised series. */
  filter?: SeriesFilter;
  chosen?: T;
  onChoose: (choice?: T) => void;
  onClose: () => void;
}

/**
 * A small text link for the section titles; `hitSlop` widens its touch area beyond the text.
 */
function SheetLink({ text, onPress }: { text: string; onPress: () => void }) {
  return (
    <Touch hitSlop={scaleSizeW(24)} onPress={onPress}>
      <Text style={layout.link}>{text}</Text>
    </Touch>
  );
}

/** The official colours with a search; those of the chosen one's group come first. */
export const ColorSheet = (props: SheetProps<OfficialColor>) => (
  <CustomModal visible={props.visible} title="选择颜色" style={styles.sheet} onRequestClose={props.onClose}>
    {props.visible && <Colors {...props} />}
  </CustomModal>
);

function Colors({ filter, chosen, onChoose, onClose }: SheetProps<OfficialColor>) {
  const page = usePage();
  // Spreading a missing filter gives `{}`, so colours load without a recognised series. The key is
  // JSON text, so a filter rebuilt with the same contents gives an equal key although it is a new
  // object.
  const record = useRecord({ ask: () => getHermesColorList({ ...filter }), of: [JSON.stringify(filter)], blank: [] });
  // Starts empty at each opening, because `ColorSheet` unmounts this component when it is hidden.
  const [search, setSearch] = useState('');
  const groups = record.data ?? [];
  const isChosen = (color: OfficialColor) => color.official_color_subtable_id === chosen?.official_color_subtable_id;
  // Splits the groups without changing the order within either part. With groups A, B and C and
  // the chosen colour in B, the chips run B, A, C; with nothing chosen the order stays as it came.
  const [near, others] = partition(groups, ({ children }) => Boolean(children?.some(isChosen)));
  // Ignores case and outer spaces. An empty search fits every colour, since every string includes
  // the empty one, and a colour without a name fits only that.
  const fits = (color: OfficialColor) =>
    (color.official_color_subtable_name ?? '').toLowerCase().includes(search.trim().toLowerCase());
  // Flattens the groups into one row of chips. The filter runs last, so the chosen group still
  // leads among the matches; a group without `children` adds nothing.
  const shown = [...near, ...others].flatMap(({ children = [] }) => children).filter(fits);
  return (
    <RecordView isSmall record={record}>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={layout.sheet}>
        <InputSearchUi
          icon="search"
          placeholder="搜索颜色或色号"
          value={search}
          onChangeText={setSearch}
          clearInput={() => setSearch('')}
        />
        <SectionTitle title="官方颜色">
          <SheetLink
            text="颜色怎么看"
            onPress={() => {
              // The sheet is closed before navigating, so it doesn't stay open on the page that
              // the user returns to.
              onClose();
              skipPage(page, 'SizeColorView', { type: 2 });
            }}
          />
        </SectionTitle>
        <View style={chipRow}>
          {shown.map((color) => (
            <Chip
              key={color.official_color_subtable_id}
              role="radio"
              text={color.official_color_subtable_name}
              isChosen={isChosen(color)}
              style={styles.third}
              onPress={() => {
                onChoose(color);
                onClose();
              }}
            />
          ))}
        </View>
        {shown.length === 0 && <Text style={textStyles.caption}>没有找到相关颜色</Text>}
      </ScrollView>
    </RecordView>
  );
}

/**
 * `bidBrandId` does two jobs: its presence marks a bid, and its value decides how `bidSize` writes
 * the names.
 */
type SizeProps = SheetProps<OfficialSize> & {
  /** Set in a bid, which names sizes in its own way. */
  bidBrandId?: number;
};

/** The sizes of the recognised series, and the way to all others. */
export const SizeSheet = (props: SizeProps) => (
  <CustomModal visible={props.visible} title="选择尺寸" style={styles.sheet} onRequestClose={props.onClose}>
    {props.visible && <Sizes {...props} />}
  </CustomModal>
);

function Sizes({ filter, chosen, bidBrandId, onChoose, onClose }: SizeProps) {
  const page = usePage();
  // Without a recognised series `ask` is `undefined`, so there is no request. An estimate then
  // shows the hint to choose from all sizes.
  const record = useRecord({
    ask: filter && (() => getHermesSizeList(filter)),
    of: [JSON.stringify(filter)],
    blank: [],
  });
  const isBid = bidBrandId !== undefined;
  const known = record.data ?? [];
  // A bid starts with an entry for an unknown size, so its list is never empty and the hint can't
  // appear. `bidSize` has already written the full name: for the official brand `25` becomes
  // `25CM`. Estimates keep the raw `25` and add the unit only on the chip, so adding it in a bid
  // as well would give `25CMCM`.
  const sizes = isBid ? [{ id: 0, name_en: '尺寸不知道' }, ...known.map((size) => bidSize(size, bidBrandId))] : known;
  // The full list gets `onChoose` itself as its callback, so a size picked there reaches the
  // parent directly, after this sheet has gone. Outside a bid the spread of `false` adds no
  // fields.
  const showAll = () => {
    onClose();
    skipPage(page, 'AllSizeView', {
      chooseSize: chosen,
      callBack: onChoose,
      ...(isBid && { isBid, brand_id: bidBrandId }),
    });
  };
  return (
    <ScrollView contentContainerStyle={layout.sheet}>
      <SectionTitle title="推荐尺寸">
        <SheetLink
          text="尺寸怎么看"
          onPress={() => {
            onClose();
            skipPage(page, 'SizeColorView', { type: 1 });
          }}
        />
      </SectionTitle>
      <RecordView isSmall record={record}>
        <View style={chipRow}>
          {sizes.map((size, at) => (
            <Chip
              key={at}
              role="radio"
              text={isBid ? size.name_en : inCm(size.name_en)}
              isChosen={size.name_en === chosen?.name_en}
              style={styles.third}
              onPress={() => {
                // Passes the entry as listed, so in a bid the parent receives the rewritten name.
                // The chosen chip is found by `name_en`, not by `id`, and `chosen` must therefore
                // carry the name in the same form.
                onChoose(size);
                onClose();
              }}
            />
          ))}
          {sizes.length === 0 && <Text style={textStyles.caption}>未识别出款式，请从全部尺寸中选择</Text>}
        </View>
      </RecordView>
      <MainButton kind="outlined" title="全部尺寸" onPress={showAll} />
    </ScrollView>
  );
}

const styles = StyleSheet.create({ sheet: { height: scaleSizeW(900) }, third: { width: scaleSizeW(217) } });
