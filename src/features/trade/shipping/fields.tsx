/*
 * The cards of the shipping forms: a framed field, a code to type or scan, the choice of courier
 * and the photos. They keep no form values themselves; values come in as props and changes go out
 * through callbacks. `CourierCards` holds just one state of its own, whether the free search for a
 * courier is open, and builds its number field from `CodeCard`, which in turn sits in a
 * `FieldCard`.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { waybillNumber, withoutBlanks } from '@/core/format/input';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { Line, OrderCard } from '@/erp/common/order/OrderBlocks';
import { Chip, chipRow } from '@/ui/form/Chip';
import { CustomInput } from '@/ui/form/CustomInput';
import { Icon } from '@/ui/Icon';
import { PhotoGrid } from '@/ui/image/PhotoGrid';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { selectExpressInside } from '../api';
import type { Waybill } from '../types';
import { usualCouriers } from './rules';

/** A card with one thing that has to be filled in. */
export const FieldCard = ({ title, hint, children }: { title: string; hint?: string; children: ReactNode }) => (
  <OrderCard>
    <Text style={styles.title}>
      {title}
      <Text style={styles.star}>*</Text>
      {hint && <Text style={styles.hint}>{hint}</Text>}
    </Text>
    {children}
  </OrderCard>
);

interface CodeCardProps {
  title: string;
  value: string;
  /**
   * Applied to typed text only; unless given, it is `withoutBlanks`.
   */
  clean?: (text: string) => string;
  onChange: (value: string) => void;
  /**
   * Gets the scanned text raw, so the caller has to tidy and check it before passing it on as the
   * value.
   */
  onScanned: (code: string) => void;
}

/** A code to type or to scan. */
export function CodeCard({ title, value, clean = withoutBlanks, onChange, onScanned }: CodeCardProps) {
  const page = usePage();
  return (
    <FieldCard title={title}>
      <Line style={styles.field}>
        <CustomInput
          placeholder={`请输入${title}`}
          maxLength={20}
          clean={clean}
          value={value}
          containerStyle={styles.input}
          style={textStyles.value}
          onChangeText={onChange}
        />
        <Touch
          label={`扫描${title}`}
          hitSlop={scaleSizeW(20)}
          onPress={() => skipPage(page, 'ScanQRCode', { callBack: ({ code }) => onScanned(code) })}
        >
          <Icon name="scan-line" size={40} color={colors.accent} />
        </Touch>
      </Line>
    </FieldCard>
  );
}

/** The courier, one of the usual ones or searched for, and the waybill's number. */
export function CourierCards({
  waybill,
  onChange,
}: {
  waybill: Waybill;
  /**
   * Hands over only the fields that change, and the caller has to merge them into its waybill.
   * Choosing a courier, for instance, sends no `express_id`, so a number already typed has to
   * survive.
   */
  onChange: (changes: Partial<Waybill>) => void;
}) {
  const { company = '', company_code } = waybill;
  // Worked out once, at mount. With the code `jd` the search starts closed; with an empty code or
  // that of another courier it starts open. A waybill that is replaced from outside later doesn't
  // move it.
  const [isOther, setIsOther] = useState(!usualCouriers.some((one) => one.company_code === company_code));
  // What to search for, and empty as long as a courier is chosen. Typing a name clears
  // `company_code`, so the search starts; tapping a result sets the code again, which makes this
  // empty and takes the list away while the name stays in the input. The same text reported twice
  // is ignored there, since it would otherwise drop the chosen code.
  const wanted = company_code ? '' : company.trim();
  const found = useRecord({
    ask: wanted ? () => selectExpressInside({ company: wanted, page: 1, per_page: 100 }) : undefined,
    // An empty list becomes undefined, just like a missing one, so that both count as nothing
    // found.
    read: ({ data }) => (data?.length ? data : undefined),
    of: [wanted],
  });

  return (
    <>
      <FieldCard title="快递公司">
        <View style={chipRow}>
          {usualCouriers.map((courier) => (
            <Chip
              key={courier.company_code}
              role="radio"
              text={courier.company}
              isChosen={!isOther && courier.company_code === company_code}
              onPress={() => {
                setIsOther(false);
                onChange(courier);
              }}
            />
          ))}
          <Chip
            role="radio"
            text="其它"
            isChosen={isOther}
            onPress={() => {
              // Only the first tap clears the courier. Another tap while the search is open would
              // otherwise wipe the name that is being typed.
              if (!isOther) onChange({ company: '', company_code: '' });
              setIsOther(true);
            }}
          />
        </View>
        {isOther && (
          <Line style={styles.field}>
            <CustomInput
              placeholder="请输入快递公司名称"
              returnKeyType="search"
              value={company}
              containerStyle={styles.input}
              style={textStyles.value}
              onChangeText={(text) => text !== company && onChange({ company: text, company_code: '' })}
              onSubmitEditing={found.reload}
            />
          </Line>
        )}
        {Boolean(wanted) && (
          <RecordView
            isSmall
            record={found}
            waiting={<View style={styles.found} />}
            empty={<Text style={[styles.hint, styles.found]}>没有找到该快递公司</Text>}
          >
            {(rows) => (
              <View style={chipRow}>
                {rows.map((one) => (
                  <Chip
                    key={one.company_code}
                    text={one.company}
                    onPress={() => onChange({ company: one.company, company_code: one.company_code })}
                  />
                ))}
              </View>
            )}
          </RecordView>
        )}
      </FieldCard>
      <CodeCard
        title="快递单号"
        value={waybill.express_id}
        clean={waybillNumber}
        onChange={(express_id) => onChange({ express_id })}
        onScanned={(code) => {
          // A scan goes through the same `waybillNumber` as typed text, but `maxLength` doesn't
          // hold for it, so the limit of 20 is checked here: 20 characters are taken, 21 are
          // refused and the old number stays.
          const express_id = waybillNumber(code);
          if (express_id.length > 20) ToastBox.show('未识别出快递单号，请扫描快递单条形码！');
          else onChange({ express_id });
        }}
      />
    </>
  );
}

interface ProofUploadUiProps {
  imgList: string[];
  /** Shows the tile that adds more. */
  isEdit: boolean;
  handleUpload: () => void;
  /**
   * The address itself tells which photo to remove, not its place in the row.
   */
  handleDelete: (url: string) => void;
}

/** The photos of a parcel, four to a row. */
export const ProofUploadUi = ({ imgList, isEdit, handleUpload, handleDelete }: ProofUploadUiProps) => (
  <PhotoGrid isStill label="凭证" urls={imgList} side={150} onRemove={handleDelete}>
    {isEdit && (
      <Touch style={[styles.tile, styles.add]} onPress={handleUpload}>
        <Icon name="image-plus" size={44} color={colors.caption} />
        <Text style={textStyles.caption}>上传图片</Text>
      </Touch>
    )}
  </PhotoGrid>
);

/**
 * The add tile measures 150 each way like the `side` given to `PhotoGrid`; change both together,
 * or it no longer lines up with the photos.
 */
const styles = StyleSheet.create({
  title: { ...textStyles.value, fontWeight: '600' },
  star: { color: colors.danger },
  hint: { ...textStyles.caption, fontSize: scaleSizeW(22), fontWeight: 'normal' },
  field: {
    height: scaleSizeW(84),
    paddingHorizontal: scaleSizeW(20),
    borderRadius: scaleSizeW(12),
    backgroundColor: colors.field,
  },
  input: { flex: 1, minWidth: 0 },
  // As high as a row of chips, so that what lies below stays while the name is typed.
  found: { minHeight: scaleSizeW(64) },
  tile: { width: scaleSizeW(150), height: scaleSizeW(150), borderRadius: scaleSizeW(12) },
  add: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: scaleSizeW(8),
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: colors.hint,
  },
});
