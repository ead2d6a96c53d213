import { StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { buildSettings } from '@/core/config';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '../Icon';
import { ImagePre } from '../image/ImagePre';
import { CustomModal } from '../sheet/CustomModal';
import { SwiperView } from '../swiper/SwiperView';
import { colors, textStyles } from '../theme';

/** A tip with `wrong` shows what to avoid. */
const banners: { text: string; wrong?: ViewStyle }[] = [
  { text: '建议将主体单独放在框内拍摄，保证背景干净' },
  { text: '避免物品太远，太近，模糊，内部角度拍摄', wrong: { transform: [{ scale: 3.5 }] } },
  { text: '选择正确的拍摄类目' },
  {
    text: '避免旋转物品，顶部角度，物品干扰，低对比度',
    wrong: { opacity: 0.4, transform: [{ rotate: '50deg' }, { scale: 1.5 }] },
  },
];

/** Says in four pages how to photograph a thing for recognition. */
export const TipMask = ({ show, handleClose }: { show: boolean; handleClose: () => void }) => (
  <CustomModal visible={show} title="识别须知" onRequestClose={handleClose}>
    <SwiperView
      loop
      width={scaleSizeW(750)}
      height={scaleSizeW(660)}
      activeDotColor={colors.accent}
      dotColor={colors.line}
    >
      {banners.map(({ text, wrong }) => (
        <View key={text} style={styles.page}>
          <View style={styles.frame}>
            <ImagePre url={buildSettings.identSample} style={[styles.picture, wrong]} />
            {!wrong && (
              <View style={styles.badge}>
                <Icon name="circle-check" size={64} color={colors.inverse} fill={colors.green} />
              </View>
            )}
          </View>
          <Text style={textStyles.label}>{text}</Text>
        </View>
      ))}
    </SwiperView>
  </CustomModal>
);

const picture = { width: scaleSizeW(440), height: scaleSizeW(440) };

const styles = StyleSheet.create({
  page: { alignItems: 'center', gap: scaleSizeW(32), paddingTop: scaleSizeW(36) },
  frame: { ...picture, borderRadius: scaleSizeW(20), overflow: 'hidden' },
  picture,
  badge: { position: 'absolute', top: scaleSizeW(16), right: scaleSizeW(16) },
});
