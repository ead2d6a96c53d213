import { useState } from 'react';
import { ScrollView, StyleSheet, TextInput, View } from 'react-native';
import { eventWithUserId } from '@/core/analytics';
import { savePictures } from '@/core/media/album';
import { closePage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { useSelectionSet } from '@/core/useSelectionSet';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { CheckMark } from '@/ui/form/CheckMark';
import { Chip, chipRow } from '@/ui/form/Chip';
import { ImagePre } from '@/ui/image/ImagePre';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { ForwardMask } from '@/ui/share/ForwardMask';
import { copyText } from '@/ui/share/link';
import { openWechat } from '@/ui/share/wechat';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors, textStyles } from '@/ui/theme';

const most = 9;

/** Puts pictures of a goods item into the album and a text on the clipboard, for a post in the user's moments. */
export default function ErpGoodsShare({ route }: ScreenProps<'ErpGoodsShare'>) {
  const { goods_title, word_description, images = [] } = route.params ?? {};
  const sources = [
    { name: '商品名称', text: goods_title ?? '' },
    { name: '商品描述', text: word_description ?? '' },
  ];
  const page = usePage();
  const [{ word_type, text }, setWords] = useState({ word_type: 0, text: goods_title ?? '' });
  const chosen = useSelectionSet(images.slice(0, most).keys());
  const [isDone, setIsDone] = useState(false);

  const chooseItem = (index: number) =>
    chosen.has(index) || chosen.size < most ? chosen.toggleItem(index) : ToastBox.show('图片最多可选择9张');
  const shareAction = async () => {
    if (text) await copyText(text);
    setIsDone(await savePictures(images.filter((_, index) => chosen.has(index))));
  };
  const jumpWX = async () => {
    setIsDone(false);
    if (await openWechat()) eventWithUserId('Trade.GoodsDetail.OneKeyShare');
  };

  return (
    <PageFrame isForm title="下载图片">
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        <View style={styles.card}>
          <SectionTitle title="转发文案" note="下载后会自动复制文案" />
          <View style={chipRow}>
            {sources.map((source, index) => (
              <Chip
                key={source.name}
                role="radio"
                text={source.name}
                isChosen={index === word_type}
                onPress={() => setWords({ word_type: index, text: source.text })}
              />
            ))}
          </View>
          <TextInput
            multiline
            value={text}
            placeholder="请输入转发文案"
            placeholderTextColor={colors.hint}
            style={styles.input}
            onChangeText={(next) => setWords({ word_type, text: next })}
          />
        </View>
        <View style={styles.card}>
          <SectionTitle title={`选择下载图片(${chosen.size}/${images.length})`} note="下载后会自动保存至手机相册" />
          <View style={styles.tiles}>
            {images.map((url, index) => (
              <Touch
                key={index}
                accessibilityRole="checkbox"
                aria-checked={chosen.has(index)}
                label={`图片${index + 1}`}
                onPress={() => chooseItem(index)}
              >
                <ImagePre url={url} style={styles.tile} />
                <View style={styles.mark}>
                  <CheckMark isChecked={chosen.has(index)} size={36} />
                </View>
              </Touch>
            ))}
          </View>
        </View>
      </ScrollView>
      <BottomBar style={styles.bar}>
        <MainButton title="取消" kind="outlined" style={styles.button} onPress={() => closePage(page)} />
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
