import { useState } from 'react';
import { Text, View } from 'react-native';
import { ToastBox } from '@/core/toast';
import { CopyMark, cardStyles } from '@/erp/common/list/cardParts';
import { MainButton } from '@/ui/MainButton';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { textStyles } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';
import { updateTrackingNumberApi } from '../api';
import { fieldStyles, TrackingField } from '../parts/fields';

interface UpdateTrackingNumberModalProps {
  visible: boolean;
  id: number;
  express_number?: string;
  onCancel: () => void;
  onConfirm: () => void;
}

/** The sheet in which the desk corrects the tracking number of a shipped return. */
export function UpdateTrackingNumberModal({
  visible,
  id,
  express_number,
  onCancel,
  onConfirm,
}: UpdateTrackingNumberModalProps) {
  const send = useSendOnce(id);
  const [typed, setTyped] = useState('');
  if (!visible && typed) setTyped('');

  const submit = () =>
    typed
      ? send({
          call: () => updateTrackingNumberApi({ id, tracking_number: typed, loading: true }),
          lookIn: '退回单详情',
          isEdit: true,
          form: typed,
          successToast: '物流单号修改成功',
          onDone: onConfirm,
        })
      : ToastBox.show('新物流单号不能为空');

  return (
    <CustomModal visible={visible} title="修改物流单号" onRequestClose={onCancel}>
      <View style={fieldStyles.sheet}>
        <Text style={textStyles.caption}>原物流单号</Text>
        <View style={cardStyles.line}>
          <Text style={textStyles.value}>{express_number}</Text>
          <CopyMark text={express_number} successToast="复制成功！" />
        </View>
        <Text style={textStyles.caption}>请填写新物流单号</Text>
        <TrackingField value={typed} onChange={setTyped} />
        <View style={cardStyles.line}>
          <MainButton title="取消" kind="outlined" style={fieldStyles.grow} onPress={onCancel} />
          <MainButton title="确认提交" style={fieldStyles.grow} onPress={submit} />
        </View>
      </View>
    </CustomModal>
  );
}
