import { Fragment } from 'react';
import { ScrollView, StyleSheet, Text } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { ImageCustom } from '@/ui/image/ImageCustom';
import { PageFrame } from '@/ui/page/PageFrame';
import { colors, textStyles } from '@/ui/theme';
import { identPicture } from '../shared/pictures';

const chapters = [
  {
    title: '把物品拍清楚',
    text: '在明亮的自然光下拍摄，背景干净，物品占满画面。模糊、反光或加了滤镜的图片无法鉴定。',
    picture: 'guide-1',
    height: 968,
  },
  {
    title: '细节决定结果',
    text: '每个款式都有自己的鉴定点。带“*”的必须拍，其他的拍得越全，结果越可靠。',
    picture: 'guide-2',
    height: 1194,
  },
  {
    title: '提交以后',
    text: '鉴定师如果看不清某个部位，会请您补充图片。您可以在“我的-图片鉴定”中查看进度和结果。',
    picture: 'guide-3',
    height: 1232,
  },
];

/** How to photograph an item so that it can be judged. */
export default function IdentifyGuideView() {
  return (
    <PageFrame title="拍照指南">
      <ScrollView contentContainerStyle={styles.content}>
        {chapters.map(({ title, text, picture, height }) => (
          <Fragment key={title}>
            <Text style={styles.title}>{title}</Text>
            <Text style={styles.text}>{text}</Text>
            <ImageCustom
              url={identPicture(picture, 'png')}
              style={{ width: scaleSizeW(660), height: scaleSizeW(height) }}
            />
          </Fragment>
        ))}
        <Text style={[styles.text, styles.last]}>拍摄时有疑问，可以在鉴定首页联系客服。</Text>
      </ScrollView>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  content: { paddingTop: scaleSizeW(28), paddingHorizontal: scaleSizeW(44) },
  title: { marginTop: scaleSizeW(20), color: colors.text, fontSize: scaleSizeW(36), fontWeight: 'bold' },
  text: { ...textStyles.label, marginVertical: scaleSizeW(24), lineHeight: scaleSizeW(46) },
  last: { marginBottom: scaleSizeW(400) },
});
