import { type ComponentRef, useRef } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useLockFn } from '@/core/lock';
import { addressOf } from '@/core/media/size';
import type { ScreenProps } from '@/core/navigation/routes';
import { together } from '@/core/request/together';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { HtmlView } from '@/ui/html/HtmlView';
import { Avatar } from '@/ui/image/Avatar';
import { RemoteImage } from '@/ui/image/RemoteImage';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { capture } from '@/ui/share/capture';
import { ShotView } from '@/ui/share/ShotView';
import { shareCard, wechatReady } from '@/ui/share/wechat';
import { colors, textStyles } from '@/ui/theme';
import { getNoteDetail, getWxCode } from '../api';
import { shareHtml } from '../notes/html';
import { ShareWays } from '../notes/ShareActionNote';
import { useSavedUser } from '../useSavedUser';

/** A note as a picture, to be sent to a chat or to the moments. */
export default function ShareNote({ route }: ScreenProps<'ShareNote'>) {
  const id = route.params?.id;
  const user = useSavedUser();
  const shot = useRef<ComponentRef<typeof View>>(null);
  const record = useRecord({
    ask: id
      ? () => together(getNoteDetail({ note_id: id }), getWxCode({ page_type: 3, code_params: { id } }))
      : undefined,
  });

  const share = useLockFn(async (scene: number) => {
    if (!(await wechatReady())) return;
    const path = await capture(shot).catch(() => undefined);
    if (path) await shareCard('image', { imageUrl: addressOf(path) }, { scene });
    else ToastBox.show('生成图片失败，请重试');
  });

  return (
    <PageFrame title="分享预览">
      <RecordView record={record}>
        {([note, code]) => (
          <>
            <ScrollView contentContainerStyle={styles.around}>
              <ShotView ref={shot} style={styles.picture}>
                <View style={styles.frame}>
                  <HtmlView value={shareHtml(note.title, note.content)} />
                </View>
                <View style={styles.foot}>
                  {user?.avatar ? <Avatar url={user.avatar} size={48} /> : null}
                  <Text numberOfLines={2} style={styles.author}>
                    {user?.nickname ? `作者：${user.nickname}` : ''}
                  </Text>
                  {code?.qrcode_url ? <RemoteImage url={code.qrcode_url} style={styles.code} /> : null}
                </View>
              </ShotView>
            </ScrollView>
            <BottomBar>
              <Text style={styles.heading}>选择分享方式</Text>
              <ShareWays
                ways={[
                  ['分享微信', 'message-circle'],
                  ['分享朋友圈', 'aperture'],
                ]}
                onChoose={share}
              />
            </BottomBar>
          </>
        )}
      </RecordView>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  around: { padding: scaleSizeW(60) },
  picture: { gap: scaleSizeW(20), padding: scaleSizeW(24), backgroundColor: colors.card },
  frame: {
    padding: scaleSizeW(30),
    borderWidth: 1,
    borderColor: '#DCC7A8',
    borderRadius: scaleSizeW(16),
    backgroundColor: '#FFFCF6',
  },
  foot: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(16), height: scaleSizeW(108) },
  author: { ...textStyles.label, flex: 1 },
  code: { width: scaleSizeW(96), height: scaleSizeW(96) },
  heading: { ...textStyles.label, textAlign: 'center' },
});
