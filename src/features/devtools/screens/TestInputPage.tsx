import { useEffect, useRef, useState } from 'react';
import { Keyboard, ScrollView, type ScrollViewInstance, StyleSheet, View } from 'react-native';
import { deviceHeight, scaleSizeW } from '@/core/screen';
import { Input } from '@/ui/form/Input';
import { PageFrame } from '@/ui/page/PageFrame';
import { colors, textStyles } from '@/ui/theme';

/** Fields at the foot of the screen, where the keyboard comes up. */
export default function TestInputPage() {
  const list = useRef<ScrollViewInstance>(null);
  const [isTyping, setIsTyping] = useState(false);
  useEffect(() => {
    const shown = Keyboard.addListener('keyboardDidShow', () => setIsTyping(true));
    const hidden = Keyboard.addListener('keyboardDidHide', () => {
      setIsTyping(false);
      list.current?.scrollTo({ y: 0, animated: true });
    });
    return () => {
      shown.remove();
      hidden.remove();
    };
  }, []);
  return (
    <PageFrame title="模板页面">
      <ScrollView ref={list} scrollEnabled={!isTyping}>
        {[1, 2, 3, 4].map((cell) => (
          <View key={cell} style={styles.cell}>
            <Input placeholder={`输入框 ${cell}`} style={styles.input} />
          </View>
        ))}
      </ScrollView>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  cell: { height: deviceHeight - scaleSizeW(115), justifyContent: 'flex-end' },
  input: {
    ...textStyles.value,
    height: scaleSizeW(150),
    paddingHorizontal: scaleSizeW(24),
    backgroundColor: colors.card,
  },
});
