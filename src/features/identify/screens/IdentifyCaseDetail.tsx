import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import type { ScreenProps } from '@/core/navigation/routes';
import { scaleSizeW } from '@/core/screen';
import { ImagePre } from '@/ui/image/ImagePre';
import { PreviewImg } from '@/ui/image/PreviewImg';
import { PageTop } from '@/ui/page/PageTop';
import { CommonStyles } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';
import { CaseHead } from '../home/components/CaseHead';
import { casePictures, previewOf } from '../home/rules';

/** One authentication that may be shown to everybody, with all its pictures. */
export default function IdentifyCaseDetail({ route }: ScreenProps<'IdentifyCaseDetail'>) {
  const data = route.params?.data;
  const [shown, setShown] = useState({ visible: false, showIndex: 0 });
  const pictures = data ? casePictures(data) : [];
  return (
    <View style={CommonStyles.safe_container}>
      <PageTop title="案例详情" />
      {data && (
        <ScrollView contentContainerStyle={styles.content}>
          <CaseHead {...data} />
          <Text style={styles.brand}>{data.brand}</Text>
          <View style={styles.pictures}>
            {pictures.map((url, showIndex) => (
              <Touch
                key={showIndex}
                label={`查看图片${showIndex + 1}`}
                onPress={() => setShown({ visible: true, showIndex })}
              >
                <ImagePre url={url} style={styles.picture} />
              </Touch>
            ))}
          </View>
        </ScrollView>
      )}
      <PreviewImg
        {...shown}
        previewImgs={pictures.map(previewOf)}
        handleClose={() => setShown({ ...shown, visible: false })}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  content: { padding: scaleSizeW(32) },
  brand: { marginVertical: scaleSizeW(28), color: colors.text, fontSize: scaleSizeW(30), lineHeight: scaleSizeW(44) },
  pictures: { flexDirection: 'row', flexWrap: 'wrap', gap: scaleSizeW(13) },
  picture: { width: scaleSizeW(220), height: scaleSizeW(220), borderRadius: scaleSizeW(12) },
});
