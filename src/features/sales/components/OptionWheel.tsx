import { WheelSheet } from '@/ui/picker/WheelSheet';

interface OptionWheelProps {
  visible: boolean;
  title?: string;
  /** The code that the wheel stands on, and returns to after a cancel. */
  valueId?: number;
  handleConfirm: (choice: { name: string; valueId: number }) => void;
  handleCancel: () => void;
}

/** A sheet with one wheel, whose texts have the codes 1, 2, 3 and so on. */
const wheelOf =
  (names: string[]) =>
  ({ valueId, handleConfirm, handleCancel, ...sheet }: OptionWheelProps) => (
    <WheelSheet
      {...sheet}
      confirmText="确认"
      columns={[names]}
      value={valueId ? [valueId - 1] : undefined}
      onConfirm={([place = 0]) => handleConfirm({ name: names[place] ?? '', valueId: place + 1 })}
      onCancel={handleCancel}
    />
  );

export const SendTypeModal = wheelOf(['顺丰', '其他快递', '客户自取', '他人代取', '其他']);
export const EscMoneyModal = wheelOf(['微信', '支付宝', '银行卡']);
