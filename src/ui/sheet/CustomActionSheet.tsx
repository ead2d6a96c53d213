import type { Ref } from 'react';
import { ActionSheet, type ActionSheetRef } from './ActionSheet';

const options = ['取消', '拍照', '相册'];

/** Asks where a picture comes from: 1 is the camera, 2 the album. */
export const CustomActionSheet = ({ ref }: { ref?: Ref<ActionSheetRef> }) => (
  <ActionSheet ref={ref} title="请选择上传方式" options={options} />
);
