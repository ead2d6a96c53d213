import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { saleSources } from '@/core/constants';
import { scaleSizeW } from '@/core/screen';
import { SheetButtons } from '@/erp/common/form/SheetButtons';
import { RadioRow } from '@/ui/form/RadioRow';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { colors } from '@/ui/theme';

export interface Entry {
  id: number;
  name: string;
}

interface SheetProps {
  visible: boolean;
  /** Ticked each time the sheet opens. */
  value?: Entry;
  handleClose: () => void;
  /** With nothing when nothing is ticked; the owner hides the sheet. */
  handleConfirm: (entry?: Entry) => void;
}

interface RadioSelectDialogProps extends SheetProps {
  title: string;
  list?: Entry[];
  confirmText?: string;
  clickMaskClose?: boolean;
}

/** One choice from a short list, which counts when it is confirmed. */
export function RadioSelectDialog({
  visible,
  value,
  list = [],
  confirmText = '确认',
  ...props
}: RadioSelectDialogProps) {
  const [ticked, setTicked] = useState(value);
  const [wasVisible, setWasVisible] = useState(visible);
  if (visible !== wasVisible) {
    setWasVisible(visible);
    if (visible) setTicked(value);
  }
  return (
    <CustomModal
      visible={visible}
      title={props.title}
      clickMaskClose={props.clickMaskClose}
      onRequestClose={props.handleClose}
    >
      <ScrollView style={styles.list}>
        {list.map((entry) => (
          <RadioRow
            key={entry.id}
            title={entry.name}
            isChosen={entry.id === ticked?.id}
            style={styles.row}
            onPress={() => setTicked(entry)}
          />
        ))}
      </ScrollView>
      <SheetButtons
        confirmText={confirmText}
        onCancel={props.handleClose}
        onConfirm={() => props.handleConfirm(ticked)}
      />
    </CustomModal>
  );
}

export const SaleRoadModal = (props: SheetProps) => (
  <RadioSelectDialog {...props} title="选择销售途径" list={saleSources} clickMaskClose={false} />
);

/** Chooses the sub-shop of a franchisee that a sale is booked for. */
export const InBoundTypeModal = (props: SheetProps & { list: Entry[] }) => (
  <RadioSelectDialog {...props} title="选择店铺" confirmText="确定" />
);

const styles = StyleSheet.create({
  list: { minHeight: scaleSizeW(300), maxHeight: scaleSizeW(700), marginTop: scaleSizeW(24) },
  row: {
    marginHorizontal: scaleSizeW(32),
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.line,
  },
});
