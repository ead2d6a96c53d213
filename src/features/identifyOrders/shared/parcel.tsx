import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { waybillNumber } from '@/core/format/input';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { ExpressTrace } from '@/erp/common/order/ExpressTrace';
import { NoTrace, TraceSheet } from '@/erp/common/order/TraceSheet';
import type { TraceRow } from '@/erp/common/order/types';
import { fullAddress } from '@/features/address/shared/fullAddress';
import { CheckMark } from '@/ui/form/CheckMark';
import { Chip } from '@/ui/form/Chip';
import { ChoiceRow, TextRow } from '@/ui/form/FormRow';
import { Icon } from '@/ui/Icon';
import { RecordView } from '@/ui/page/RecordView';
import type { LoadedRecord } from '@/ui/page/useRecord';
import { copyText } from '@/ui/share/link';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { Touch } from '@/ui/Touch';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { TextLink } from '@/ui/text/TextLink';
import { colors, textStyles } from '@/ui/theme';
import type { PostalContact } from '../types';
import { orderLayout } from './OrderParts';

export const logisticlist = [
  { code: 'shunfeng', name: '顺丰', color: '#111111' },
  { code: 'jd', name: '京东', color: '#E1251B' },
];

/** Only what the server is told of an address. */
export const postalOf = ({ name, phone, province, city, area, address }: PostalContact): PostalContact => ({
  name,
  phone,
  province,
  city,
  area,
  address,
});

interface ContactCardProps {
  title: string;
  contact?: PostalContact | null;
  /** What is said after copying; without it there is no copy button. */
  copied?: string;
  /** Lets the user choose another address. */
  onChoose?: () => unknown;
}

/** An address at one end of a parcel's way. */
export function ContactCard({ title, contact, copied, onChoose }: ContactCardProps) {
  const lines = contact ? [contact.name, contact.phone, fullAddress(contact)] : [];
  return (
    <View style={orderLayout.card}>
      <SectionTitle title={title}>
        {contact && copied && <TextLink text="复制" icon="copy" onPress={() => copyText(lines.join('\n'), copied)} />}
      </SectionTitle>
      <Touch
        disabled={!onChoose}
        label={onChoose && [`选择${title}`, ...lines].join(' ')}
        style={styles.contact}
        onPress={onChoose}
      >
        <Icon name="map-pin" size={36} color={colors.accent} />
        <View style={styles.texts}>
          {contact ? (
            <>
              <Text style={textStyles.value}>
                {contact.name} {contact.phone}
              </Text>
              <Text style={textStyles.caption}>{fullAddress(contact)}</Text>
            </>
          ) : (
            <Text style={styles.none}>{onChoose ? '点击选择地址' : '暂无地址'}</Text>
          )}
        </View>
        {onChoose && <Icon name="chevron-right" size={32} color={colors.hint} />}
      </Touch>
    </View>
  );
}

/** Two ways to send, of which one is chosen. */
export const WayChoice = <T extends number>({
  ways,
  value,
  onChange,
}: {
  ways: [T, string][];
  value: T;
  onChange: (way: T) => void;
}) => (
  <View style={orderLayout.card}>
    <SectionTitle title="寄件方式" />
    <View accessibilityRole="radiogroup" style={orderLayout.buttons}>
      {ways.map(([way, text]) => (
        <Chip
          key={way}
          role="radio"
          text={text}
          isChosen={way === value}
          style={orderLayout.wide}
          onPress={() => onChange(way)}
        />
      ))}
    </View>
  </View>
);

/** The line of a form that opens the sheet of couriers. */
export function CourierRow({ code, onChange }: { code: string; onChange: (code: string) => void }) {
  const [isOpen, setOpen] = useState(false);
  const choose = (chosen: string) => {
    onChange(chosen);
    setOpen(false);
  };
  return (
    <>
      <ChoiceRow
        isRequired
        label="快递公司"
        placeholder="请选择"
        value={logisticlist.find((one) => one.code === code)?.name ?? ''}
        onPress={() => setOpen(true)}
      />
      <CustomModal visible={isOpen} title="选择快递公司" onRequestClose={() => setOpen(false)}>
        <View accessibilityRole="radiogroup" style={styles.couriers}>
          {logisticlist.map((courier) => (
            <Touch
              key={courier.code}
              accessibilityRole="radio"
              aria-checked={courier.code === code}
              style={styles.courier}
              onPress={() => choose(courier.code)}
            >
              <Icon name="truck" size={48} color={courier.color} />
              <Text style={[textStyles.value, orderLayout.wide]}>{courier.name}</Text>
              <CheckMark isChecked={courier.code === code} />
            </Touch>
          ))}
        </View>
      </CustomModal>
    </>
  );
}

interface TrackingRowProps {
  value: string;
  onChange: (number: string) => void;
}

/** The line of a form for a tracking number, typed or scanned. */
export function TrackingRow({ value, onChange }: TrackingRowProps) {
  const page = usePage();
  const scanCodeAction = () => skipPage(page, 'ScanQRCode', { callBack: ({ code }) => onChange(waybillNumber(code)) });
  return (
    <TextRow
      isRequired
      label="快递单号"
      placeholder="扫描或点击输入"
      autoCapitalize="characters"
      clean={waybillNumber}
      value={value}
      onChangeText={onChange}
    >
      <Touch label="扫码" hitSlop={scaleSizeW(20)} onPress={scanCodeAction}>
        <Icon name="scan-line" size={40} color={colors.accent} />
      </Touch>
    </TextRow>
  );
}

export interface ParcelTrace {
  data?: TraceRow[];
  /** The courier knows no such parcel. */
  returnCode?: string;
}

interface ParcelStepsProps {
  visible: boolean;
  number?: string;
  trace: LoadedRecord<ParcelTrace>;
  onClose: () => void;
}

/** The steps of a parcel. */
export const ParcelSteps = ({ visible, number, trace, onClose }: ParcelStepsProps) => (
  <TraceSheet visible={visible} label="物流单号" number={number} successToast="复制成功" onClose={onClose}>
    <RecordView isSmall record={trace} empty={<NoTrace />}>
      {({ data, returnCode }) =>
        data?.length ? (
          <ExpressTrace rows={data} />
        ) : (
          <NoTrace tip={returnCode ? '暂未查到物流信息，请核对单号' : undefined} />
        )
      }
    </RecordView>
  </TraceSheet>
);

const styles = StyleSheet.create({
  contact: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(16), minHeight: scaleSizeW(80) },
  texts: { flex: 1, gap: scaleSizeW(6) },
  none: { ...textStyles.value, color: colors.caption },
  couriers: { gap: scaleSizeW(20), padding: scaleSizeW(32) },
  courier: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(20),
    padding: scaleSizeW(32),
    borderRadius: scaleSizeW(20),
    backgroundColor: colors.field,
  },
});
