import { ScrollView, StyleSheet, Text } from 'react-native';
import type { ScreenProps } from '@/core/navigation/routes';
import { scaleSizeW } from '@/core/screen';
import { estimatePicture } from '@/features/itemForm/shared/rules';
import { ImagePre } from '@/ui/image/ImagePre';
import { PageFrame } from '@/ui/page/PageFrame';
import { colors, textStyles } from '@/ui/theme';

const guides = {
  1: {
    title: '尺寸怎么看',
    before: '买爱马仕包包时，包包内通常会附有产品说明书或外包装的标签，上面会标注有关该产品的尺寸，如图',
    mark: '“MINI”',
    after: ' 即为该包的尺寸',
    picture: 'size',
    heights: [404, 468],
  },
  2: {
    title: '颜色怎么看',
    before: '购买爱马仕包包时，包包内通常会附有产品说明书或外包装的标签，上面会标注有关该产品的颜色，如图',
    mark: '“0S”',
    after: ' 即为该包的颜色 ',
    picture: 'color',
    heights: [404, 440],
  },
};

/** Where the label of a bag names its size or its colour. */
export default function SizeColorView({ route }: ScreenProps<'SizeColorView'>) {
  const { title, before, mark, after, picture, heights } = guides[route.params?.type ?? 1] ?? guides[1];
  return (
    <PageFrame title={title}>
      <ScrollView contentContainerStyle={styles.page}>
        <Text style={textStyles.title}>如何看</Text>
        <Text style={textStyles.label}>
          {before}
          <Text style={styles.mark}>{mark}</Text>
          {after}
        </Text>
        {heights.map((height, index) => (
          <ImagePre
            key={height}
            url={estimatePicture(`${picture}-${index + 1}`)}
            style={{ height: scaleSizeW(height) }}
          />
        ))}
      </ScrollView>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, padding: scaleSizeW(20), gap: scaleSizeW(24), backgroundColor: colors.card },
  mark: { color: colors.accent },
});
