import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { GoodClassArray } from '@/core/grades';
import type { ScreenProps } from '@/core/navigation/routes';
import { scaleSizeW } from '@/core/screen';
import { useHandBack } from '@/erp/common/pick/useHandBack';
import { CheckMark } from '@/ui/form/CheckMark';
import { PageFrame } from '@/ui/page/PageFrame';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { textStyles } from '@/ui/theme';

const details: Record<number, string> = {
  1000: '无任何使用痕迹，所有配件齐全，就是所谓的大全套',
  990: '几乎没有使用痕迹(商品接近崭新，仅有轻微的存放痕迹包装附件不齐全)',
  980: '整体成色较新，有轻微的使用痕迹，整体品相较好',
  950: '日常正常使用的痕迹，局部有少数划痕，污渍，磨损等，整体品相良好',
  900: '日常正常使用的痕迹，局部有多处划痕，污渍，油彩笔图画，明显磨损等，整体品相一般',
  850: '长期使用的痕迹明显，局部有多处严重划痕，污渍，油彩笔图画，明显磨损，轻微的破损断裂，配皮变黑，不影响正常使用',
};

/** Explains the condition grades, or lets the user pick one. */
export default function DegreeListView({ route }: ScreenProps<'DegreeListView'>) {
  const { current, notselect, callBack } = route.params ?? {};
  const handBack = useHandBack(callBack);

  return (
    <PageFrame title={notselect ? '新旧等级说明' : '请选择新旧等级'}>
      <ScrollView>
        <View style={styles.card}>
          {GoodClassArray.map(({ id: value, name }) => {
            const grade = { value, name, detail: details[value] ?? '', selected: value === current?.value };
            const texts = (
              <View key="texts" style={styles.texts}>
                <Text style={textStyles.title}>{name}</Text>
                <Text numberOfLines={3} style={styles.detail}>
                  {grade.detail}
                </Text>
              </View>
            );
            return notselect ? (
              <View key={value} style={styles.row}>
                {texts}
              </View>
            ) : (
              <Touch
                key={value}
                accessibilityRole="radio"
                aria-checked={grade.selected}
                style={styles.row}
                onPress={() => handBack(grade)}
              >
                {texts}
                <CheckMark isChecked={grade.selected} />
              </Touch>
            );
          })}
        </View>
      </ScrollView>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  card: { ...card, paddingVertical: scaleSizeW(8) },
  row: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(24), paddingVertical: scaleSizeW(24) },
  texts: { flex: 1, gap: scaleSizeW(8) },
  detail: { ...textStyles.caption, lineHeight: scaleSizeW(38) },
});
