/*
 * Presentational cards for the estimate form: the choice of a grade, the remark, the advice on the
 * main photo, and a placeholder to show while the form loads. None of them holds state. The grade
 * and the remark come in as props and go back through callbacks, so the form that renders them
 * owns the values. The placeholder borrows the tile styles and the list of descriptions from the
 * grade card, which gives it blocks of the same size and number.
 */
import { StyleSheet, View } from 'react-native';
import { GoodClassArray } from '@/core/grades';
import { scaleSizeW } from '@/core/screen';
import { Chip } from '@/ui/form/Chip';
import { NoteField } from '@/ui/form/orderParts';
import { layout } from '@/ui/page/layout';
import { Carousel } from '@/ui/tabs/Carousel';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors } from '@/ui/theme';
import { spacedGrade } from '../order/rules';

/**
 * Matched to `GoodClassArray` by position, so the order here must follow the order there; a grade
 * without an entry would show "undefined" as its second line. The texts also serve as React keys
 * in the placeholder, so they must differ from one another.
 */
const descriptions = ['未使用无痕迹', '轻微存放痕迹', '轻微使用痕迹', '日常使用痕迹', '明显使用痕迹', '严重使用痕迹'];

/** The six grades; `isBrief` leaves out what they mean. */
export const GradeCard = ({
  degree,
  isBrief,
  onChoose,
}: {
  /**
   * Compared strictly with the grade's id; while it is undefined no chip is marked.
   */
  degree?: number;
  isBrief?: boolean;
  onChoose: (degree: number) => void;
}) => (
  <View style={layout.card}>
    <SectionTitle title="商品成色" />
    <View style={layout.grid}>
      {GoodClassArray.map(({ id, name }, index) => (
        <Chip
          key={id}
          role="radio"
          lines={2}
          text={isBrief ? spacedGrade(id) : `${name}\n${descriptions[index]}`}
          isChosen={id === degree}
          style={[styles.grade, !isBrief && styles.described]}
          onPress={() => onChoose(id)}
        />
      ))}
    </View>
  </View>
);

export const RemarkCard = ({ value, onChangeText }: { value: string; onChangeText: (text: string) => void }) => (
  <View style={layout.card}>
    <SectionTitle title="附加说明" note="必填" />
    <NoteField value={value} placeholder="请描述瑕疵、配件、购入时间等，估价更准确" onChangeText={onChangeText} />
  </View>
);

const mainPhotoTip =
  '温馨提醒：估价的主图（第一张图）必须为「正面完整图」，主图请勿上传背面、侧面、局部等图片！否则影响估价准确度～';

export const MainPhotoTip = () => (
  <View style={styles.tip}>
    <Carousel textList={[{ label: '1', value: mainPhotoTip }]} textStyle={layout.link} />
  </View>
);

/** Stands in for the form until its photo points have come. */
export const EstimatePriceHolderPage = () => (
  <View accessibilityRole="progressbar">
    {[layout.tile, [styles.grade, styles.described]].map((tile, section) => (
      <View key={section} style={layout.card}>
        <View style={[styles.block, styles.bar]} />
        <View style={layout.grid}>
          {descriptions.map((key) => (
            <View key={key} style={[tile, styles.block]} />
          ))}
        </View>
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  grade: { width: scaleSizeW(208), paddingHorizontal: 0 },
  described: { height: scaleSizeW(104) },
  tip: { alignItems: 'center', paddingVertical: scaleSizeW(12), backgroundColor: colors.accentSoft },
  block: { borderRadius: scaleSizeW(12), backgroundColor: colors.field },
  bar: { width: scaleSizeW(200), height: scaleSizeW(40) },
});
