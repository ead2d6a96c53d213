import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppConfig } from '@/core/config';
import { type Source, uploadCropImagP, uploadCropVideo } from '@/core/media/picker';
import { holdSpinner } from '@/core/request/spinner';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { Dialog } from '@/ui/dialog/Dialog';
import { CustomInput } from '@/ui/form/CustomInput';
import { Icon, type IconName } from '@/ui/Icon';
import type { ActionSheetRef } from '@/ui/sheet/ActionSheet';
import { CustomActionSheet } from '@/ui/sheet/CustomActionSheet';
import { barEdge } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { useUploader } from '@/ui/upload/useUploader';
import type { Command, Format } from './EditorPage';
import { isNoteAddress, linkHtml, pictureHtml, videoHtml } from './html';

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
  const [link, setLink] = useState({ visible: false, title: '', url: '' });
  const { bucket, cdnUrl } = AppConfig;

  async function insert(upload: Promise<string[] | false | undefined>, write: (url: string) => string) {
    const urls = await upload.finally(holdSpinner());
    if (urls && urls.length > 0) onCommand({ html: `<div>${urls.map(write).join('')}</div>` });
  }

  const addPictures = (way: Source) =>
    uploadCropImagP(way, true, 0.4, (picked) =>
      insert(ossUpload(2, bucket, [picked].flat(), cdnUrl), (url) =>
        pictureHtml(`${url}?x-oss-process=style/preview-img`),
      ),
    );
  const addVideo = (way: Source) =>
    uploadCropVideo(way, false, 0.4, (video) => insert(ossUploadVideo(way, bucket, video, cdnUrl), videoHtml));

  function addLink() {
    const url = link.url.trim();
    if (!isNoteAddress(url)) return ToastBox.show('请输入以 http(s):// 开头的链接');
    setLink({ ...link, visible: false });
    onCommand({ html: linkHtml(url, link.title.trim()) });
  }

  const tools: [label: string, IconName, run: () => void][] = [
    ['插入图片', 'image', () => chooser.current?.onShowCustomActionSheet(addPictures)],
    ['插入视频', 'video', () => chooser.current?.onShowCustomActionSheet(addVideo)],
    ['插入链接', 'link', () => setLink({ ...link, visible: true })],
    ...formats.map(([format, label, icon]): [string, IconName, () => void] => [
      label,
      icon,
      () => onCommand({ format }),
    ]),
  ];
  const hide = () => setLink({ ...link, visible: false });

  return (
    <View style={styles.bar}>
      {tools.map(([label, icon, run]) => (
        <Touch key={label} label={label} style={styles.tool} onPress={run}>
          <Icon name={icon} size={38} color={colors.body} />
        </Touch>
      ))}
      <CustomActionSheet ref={chooser} />
      <Dialog
        visible={link.visible}
        title="插入超链接"
        cancelText="取消"
        confirmText="确定"
        confirmStyle={styles.confirm}
        onCancel={hide}
        onTapOutside={hide}
        onConfirm={addLink}
      >
        <View style={styles.fields}>
          <CustomInput
            placeholder="链接名称"
            style={styles.field}
            value={link.title}
            onChangeText={(title) => setLink({ ...link, title })}
          />
          <CustomInput
            placeholder="http(s)://"
            autoCapitalize="none"
            keyboardType="url"
            style={styles.field}
            value={link.url}
            onChangeText={(url) => setLink({ ...link, url })}
          />
        </View>
      </Dialog>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { ...barEdge, flexDirection: 'row', backgroundColor: colors.card },
  tool: { flex: 1, height: scaleSizeW(88), alignItems: 'center', justifyContent: 'center' },
  confirm: { color: colors.accent },
  fields: { width: scaleSizeW(540), gap: scaleSizeW(16) },
  field: {
    ...textStyles.value,
    height: scaleSizeW(80),
    paddingHorizontal: scaleSizeW(20),
    borderRadius: scaleSizeW(12),
    backgroundColor: colors.field,
  },
});
