import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppConfig } from '@/core/config';
import { type Source, uploadCropImagP, uploadCropVideo } from '@/core/media/picker';
import { holdSpinner } from '@/core/request/spinner';
import { scaleSizeW } from '@/core/screen';
import { Icon, type IconName } from '@/ui/Icon';
import type { ActionSheetRef } from '@/ui/sheet/ActionSheet';
import { CustomActionSheet } from '@/ui/sheet/CustomActionSheet';
import { barEdge } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';
import { useUploader } from '@/ui/upload/useUploader';
import type { Command, Format } from './EditorPage';
import { linkHtml, pictureHtml, videoHtml } from './html';
import { type InsertLinkHandle, InsertLinkModal } from './InsertLinkModal';

const formats: [Format, label: string, IconName][] = [
  ['bold', '加粗', 'letter-b'],
  ['italic', '斜体', 'italic'],
  ['underline', '下划线', 'underline'],
  ['list', '列表', 'list'],
  ['undo', '撤销', 'undo-2'],
];

/** The editor's toolbar; it uploads pictures and videos and asks for links. */
export function NoteTools({ onCommand }: { onCommand: (command: Command) => void }) {
  const { ossUpload, ossUploadVideo } = useUploader();
  const chooser = useRef<ActionSheetRef>(null);
  const linkModal = useRef<InsertLinkHandle>(null);
  const { bucket, cdnUrl } = AppConfig;

  async function insert(upload: Promise<string[] | false | undefined>, write: (url: string) => string) {
    const urls = await upload.finally(holdSpinner());
    if (urls && urls.length > 0) onCommand({ html: urls.map(write).join(''), hasOwnLine: true });
  }

  const addPictures = (way: Source) =>
    uploadCropImagP(way, true, 0.4, (picked) =>
      insert(ossUpload(2, bucket, [picked].flat(), cdnUrl), (url) =>
        pictureHtml(`${url}?x-oss-process=style/preview-img`),
      ),
    );
  const addVideo = (way: Source) =>
    uploadCropVideo(way, false, 0.4, (video) => insert(ossUploadVideo(way, bucket, video, cdnUrl), videoHtml));

  const tools: [label: string, IconName, run: () => void][] = [
    ['插入图片', 'image', () => chooser.current?.onShowCustomActionSheet(addPictures)],
    ['插入视频', 'video', () => chooser.current?.onShowCustomActionSheet(addVideo)],
    ['插入链接', 'link', () => linkModal.current?.setModalVisible(true)],
    ...formats.map(([format, label, icon]): [string, IconName, () => void] => [
      label,
      icon,
      () => onCommand({ format }),
    ]),
  ];

  return (
    <View style={styles.bar}>
      {tools.map(([label, icon, run]) => (
        <Touch key={label} repeats label={label} style={styles.tool} onPress={run}>
          <Icon name={icon} size={38} color={colors.body} />
        </Touch>
      ))}
      <CustomActionSheet ref={chooser} />
      <InsertLinkModal forwardRef={linkModal} onDone={({ url, title }) => onCommand({ html: linkHtml(url, title) })} />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { ...barEdge, flexDirection: 'row', backgroundColor: colors.card },
  tool: { flex: 1, height: scaleSizeW(88), alignItems: 'center', justifyContent: 'center' },
});
