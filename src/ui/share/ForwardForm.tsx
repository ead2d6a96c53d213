import { type ReactNode, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { eventWithUserId } from '@/core/analytics';
import { savePictures } from '@/core/media/album';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { useSelectionSet } from '@/core/useSelectionSet';
import { BottomBar } from '../bottom/BottomBar';
import { CheckMark } from '../form/CheckMark';
import { dropEntries, usePageKey } from '../form/entries';
import { Input } from '../form/Input';
import { useLeaveQuestion } from '../form/useLeaveQuestion';
import { ImagePre } from '../image/ImagePre';
import { MainButton } from '../MainButton';
import { PageFrame } from '../page/PageFrame';
import { card } from '../styles';
import { Touch } from '../Touch';
import { SectionTitle } from '../text/SectionTitle';
import { colors, textStyles } from '../theme';
import { ForwardMask } from './ForwardMask';
import { copyText } from './link';
import { openWechat } from './wechat';

interface ForwardFormProps {
  title: string;
  /** As they are to be saved. */
  images: string[];
  text: string;
  onChangeText: (text: string) => void;
  /** The heading over the pictures, from how many are chosen. */
  picturesTitle: (count: number) => string;
  /** Above the text. */
  children?: ReactNode;
}

const most = 9;

/** A form page that saves chosen pictures and copies a text, for a post in the user's moments. */
export function ForwardForm({ title, images, text, onChangeText, picturesTitle, children }: ForwardFormProps) {
  const chosen = useSelectionSet(images.slice(0, most).keys());
  const [isDone, setIsDone] = useState(false);
  const page = usePageKey();
  const goBack = useLeaveQuestion();

  const chooseItem = (index: number) =>
    chosen.has(index) || chosen.size < most ? chosen.toggleItem(index) : ToastBox.show('图片最多可选择9张');
  const shareAction = async () => {
    if (text && (await copyText(text))) dropEntries(page);
    setIsDone(await savePictures(images.filter((_, index) => chosen.has(index))));
  };
  const jumpWX = async () => {
    setIsDone(false);
    if (await openWechat()) eventWithUserId('Trade.GoodsDetail.OneKeyShare');
  };

  return (
    <PageFrame isForm title={title} goBack={goBack}>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        <View style={styles.card}>
          <SectionTitle title="转发文案" note="下载后会自动复制文案" />
          {children}
          <Input multiline value={text} placeholder="请输入转发文案" style={styles.input} onChangeText={onChangeText} />
        </View>
        <View style={styles.card}>
          <SectionTitle title={picturesTitle(chosen.size)} note="下载后会自动保存至手机相册" />
          <View style={styles.tiles}>
            {images.map((url, index) => (
              <Touch
                key={index}
                accessibilityRole="checkbox"
                aria-checked={chosen.has(index)}
                label={`图片${index + 1}`}
                onPress={() => chooseItem(index)}
              >
                <ImagePre url={url.split('?x-oss-process=')[0]} style={styles.tile} />
                <View style={styles.mark}>
                  <CheckMark isChecked={chosen.has(index)} size={36} />
                </View>
              </Touch>
            ))}
          </View>
        </View>
      </ScrollView>
      <BottomBar style={styles.bar}>
        <MainButton title="取消" kind="outlined" style={styles.button} onPress={goBack} />
        <MainButton title="下载转发" style={styles.button} onPress={shareAction} />
      </BottomBar>
      <ForwardMask
        to="moments"
        visible={isDone}
        hasText={Boolean(text)}
        onClose={() => setIsDone(false)}
        onGoOn={jumpWX}
      />
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  content: { paddingBottom: scaleSizeW(24) },
  card: { ...card, gap: scaleSizeW(24) },
  input: {
    ...textStyles.value,
    height: scaleSizeW(220),
    padding: scaleSizeW(20),
    borderRadius: scaleSizeW(12),
    backgroundColor: colors.field,
    textAlignVertical: 'top',
  },
  // Four in a row.
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: scaleSizeW(14), marginRight: scaleSizeW(-14) },
  tile: { width: scaleSizeW(153), height: scaleSizeW(153), borderRadius: scaleSizeW(12) },
  mark: {
    position: 'absolute',
    top: scaleSizeW(8),
    right: scaleSizeW(8),
    borderRadius: scaleSizeW(18),
    backgroundColor: colors.card,
  },
  bar: { flexDirection: 'row', gap: scaleSizeW(20) },
  button: { flex: 1 },
});
