import type { Ref } from 'react';
import { ActionSheet, type ActionSheetRef } from './ActionSheet';

const options = ['取消', '保存图片'];

/** Offers to save a picture: 1 is yes. */
export const ActionModal = ({ ref }: { ref?: Ref<ActionSheetRef> }) => <ActionSheet ref={ref} options={options} />;
