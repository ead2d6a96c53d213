import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { OnceTap } from '@/core/tap';
import { Picture, type PictureName } from '../image/Picture';
import { disabledLook } from '../styles';
import { Touch } from '../Touch';
import { colors } from '../theme';
import { usePressLock } from '../usePressLock';
import { BottomBar } from './BottomBar';

interface BottomButton {
  title: string;
  onPress: () => unknown;
  disabled?: boolean;
  icon?: PictureName;
  btnStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

interface BottomUiProps extends Partial<BottomButton> {
  /** In the place of the one button that the other properties describe. */
  btnArr?: BottomButton[];
  style?: StyleProp<ViewStyle>;
  iconStyle?: StyleProp<ViewStyle>;
}

/** A white bar of equally wide buttons under a screen. */
export function BottomUi({ btnArr, title = '', onPress = () => {}, style, iconStyle, ...look }: BottomUiProps) {
  return (
    <BottomBar style={[styles.bar, style]}>
      {(btnArr ?? [{ ...look, title, onPress }]).map((button, index) => (
        <Button key={index} {...button} iconStyle={iconStyle} />
      ))}
    </BottomBar>
  );
}

export default BottomUi;

function Button({
  title,
  onPress,
  disabled,
  icon,
  btnStyle,
  textStyle,
  iconStyle,
}: BottomButton & Pick<BottomUiProps, 'iconStyle'>) {
  const press = usePressLock(() => OnceTap(onPress));
  return (
    <Touch disabled={disabled} style={[styles.button, btnStyle, disabled && disabledLook]} onPress={press}>
      {icon && (
        <View style={[styles.icon, iconStyle]}>
          <Picture name={icon} size={44} color={colors.inverse} style={styles.picture} />
        </View>
      )}
      <Text numberOfLines={1} style={[styles.text, textStyle]}>
        {title}
      </Text>
    </Touch>
  );
}

const styles = StyleSheet.create({
  bar: {
    width: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: scaleSizeW(28),
  },
  button: {
    flex: 1,
    flexDirection: 'row',
    justifyContent: 'center',
    alignItems: 'center',
    paddingVertical: scaleSizeW(20),
    borderRadius: scaleSizeW(16),
    backgroundColor: colors.accent,
  },
  icon: { width: scaleSizeW(44), height: scaleSizeW(44), marginRight: scaleSizeW(16) },
  picture: { width: '100%', height: '100%' },
  text: { color: colors.inverse, fontSize: scaleSizeW(32), lineHeight: scaleSizeW(44), fontWeight: '600' },
});
