import { type ComponentRef, type ReactNode, useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { type MineInfo, mineInfoAction } from '@/core/api';
import { type ListingStart, listingStatus } from '@/core/codes/goods';
import { cleanYuan } from '@/core/format/price';
import type { ScreenProps } from '@/core/navigation/routes';
import { scaleSizeW } from '@/core/screen';
import { useSetState } from '@/core/useSetState';
import { DateModal } from '@/erp/common/filter/DateModal';
import { nonePSAGoodsDetail } from '@/features/market/api';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { CustomInput } from '@/ui/form/CustomInput';
import { FormCard } from '@/ui/form/FormCard';
import { ChoiceRow, TextRow } from '@/ui/form/FormRow';
import { useLeaveQuestion } from '@/ui/form/useLeaveQuestion';
import { Icon } from '@/ui/Icon';
import { MainButton } from '@/ui/MainButton';
import { Load } from '@/ui/page/Load';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { Touch } from '@/ui/Touch';
import { TopTabs } from '@/ui/tabs/TopTabs';
import { colors, textStyles } from '@/ui/theme';
import { getCargoNumber } from '../api';
import { CatalogueRows } from '../form/CatalogueRows';
import { FirstSteps } from '../form/FirstSteps';
import { GoodsInfo } from '../form/GoodsInfo';
import { blankForm, fieldsOf, formOf, lackOf, type TextKey } from '../form/rules';
import { useSaving } from '../form/useSaving';
import { PriceExplainMask } from '../listing/PriceExplainMask';
import { cleanPeerPrice, PriceSetting } from '../listing/PriceSetting';
import { type ServiceKind, serviceFields } from '../listing/service';
import type { LiteStockRoutes } from '../routes';
import { type Roles, useRoles, useShopKind } from '../shared/access';

const sections = ['商品信息', '价格信息', '仓储信息', '其他信息'].map((title) => ({ id: title, title }));

const titleOf = (isEdit: boolean) => (isEdit ? '编辑商品' : '商品入库');

/** A small seller books a goods item in or edits it, and may list it at once. */
export default function PutInGoods({ route }: ScreenProps<'PutInGoods'>) {
  const isEdit = Boolean(route.params?.stock_code);
  const roles = useRoles('canBook');
  const shop = useShopKind(isEdit ? '不可编辑信息' : '不可商品入库');
  const mine = useRecord({ ask: isEdit ? undefined : () => mineInfoAction() });
  if (roles && shop.data && !shop.data.barredAs && mine.hasLoaded) {
    return <Form {...route.params} roles={roles} mine={mine.data} />;
  }
  return (
    <PageFrame title={titleOf(isEdit)}>
      <RecordView record={shop}>{() => <RecordView record={mine}>{null}</RecordView>}</RecordView>
    </PageFrame>
  );
}

type FormOptions = LiteStockRoutes['PutInGoods'] & {
  roles: Roles;
  /** For a new item. */
  mine?: MineInfo;
};

function Form({ stock_code, category, callBack, roles, mine }: FormOptions) {
  const [form, setForm] = useSetState(blankForm(category));
  const [open, setOpen] = useState<'time' | 'explanation' | 'listing'>();
  const [isUploading, setIsUploading] = useState(false);
  const close = (own: typeof open) => () => setOpen((now) => (now === own ? undefined : now));
  const scroller = useRef<ComponentRef<typeof ScrollView>>(null);
  const tops = useRef<Record<string, number>>({});
  const hasChosen = useRef(false);
  const goBack = useLeaveQuestion(() => hasChosen.current);
  const choose: typeof setForm = (choice) => {
    hasChosen.current = true;
    setForm(choice);
  };

  const goods = useRecord({
    ask: stock_code ? () => nonePSAGoodsDetail({ stock_code, source: 1 }) : undefined,
    onLoaded: (detail) => setForm(formOf(detail)),
  });
  useRecord({
    ask: stock_code ? undefined : () => getCargoNumber(),
    isQuiet: true,
    onLoaded: (free) => setForm(({ cargo_number }) => ({ cargo_number: cargo_number || (free.cargo_number ?? '') })),
  });

  const save = useSaving({ stock_code, callBack, onBailLacking: close('listing') });
  const request = (status: ListingStart) =>
    fieldsOf({ ...form, shop_id: roles.staff?.boss_shop_id ?? form.shop_id }, status);
  const inAndSale = (kind: ServiceKind, fen: number) =>
    save({
      ...request(listingStatus.onSale),
      ...(kind === 0 ? { ident_type: 0, ident_type_detection: 0 } : serviceFields(kind)),
      peer_price: String(fen),
    });

  const lack = lackOf(form);
  const field = (key: TextKey, clean = (text: string) => text) => ({
    value: form[key],
    onChangeText: (text: string) => setForm({ [key]: clean(text) }),
  });
  const price = (label: string, key: TextKey, clean: (text: string) => string = cleanYuan) =>
    ({
      label,
      accessibilityLabel: label,
      placeholder: '请输入',
      inputMode: 'decimal',
      maxLength: 7,
      ...field(key, clean),
    }) as const;
  const section = (title: string, children: ReactNode) => (
    <View
      onLayout={({ nativeEvent }) => {
        tops.current[title] = nativeEvent.layout.y;
      }}
    >
      <FormCard title={title}>{children}</FormCard>
    </View>
  );

  return (
    <PageFrame isForm title={titleOf(Boolean(stock_code))} goBack={goBack}>
      <RecordView record={goods}>
        <TopTabs
          tabs={sections}
          tabClick={({ id }) => scroller.current?.scrollTo({ y: (tops.current[id] ?? 0) - scaleSizeW(24) })}
        />
        <ScrollView ref={scroller} keyboardShouldPersistTaps="handled" contentContainerStyle={styles.cards}>
          {section(
            '商品信息',
            <>
              <GoodsInfo form={form} setForm={setForm} onUploading={setIsUploading} />
              <CatalogueRows form={form} setForm={choose} stock_code={stock_code} />
            </>,
          )}
          {section(
            '价格信息',
            <>
              <TextRow isRequired {...price('同行价', 'peer_price', cleanPeerPrice)}>
                <Touch label="价格说明" hitSlop={scaleSizeW(24)} onPress={() => setOpen('explanation')}>
                  <Icon name="circle-question-mark" size={34} color={colors.caption} />
                </Touch>
              </TextRow>
              {roles.showCostPrice ? (
                <TextRow {...price('成本价', 'cost_price')} />
              ) : (
                <TextRow readOnly label="成本价" value="*****" />
              )}
              <TextRow {...price('零售价', 'retail_price')} />
            </>,
          )}
          {section(
            '仓储信息',
            <>
              <TextRow readOnly label="所属仓库" value="默认仓库" />
              <TextRow
                isRequired
                clearable
                label="货号"
                accessibilityLabel="货号"
                placeholder="请输入"
                maxLength={13}
                {...field('cargo_number')}
              />
              <ChoiceRow
                label="入库时间"
                placeholder="请选择"
                value={form.in_stock_time.slice(0, 10)}
                onPress={() => setOpen('time')}
              />
            </>,
          )}
          {section(
            '其他信息',
            <>
              <Text style={textStyles.value}>
                备注 <Text style={textStyles.caption}>对外不显示</Text>
              </Text>
              <CustomInput
                multiline
                placeholder="在这里输入关于商品的备注信息"
                maxLength={400}
                style={styles.remark}
                {...field('remark')}
              />
            </>,
          )}
        </ScrollView>
        {lack && <Text style={styles.lack}>{lack}</Text>}
        <BottomBar style={styles.bar}>
          <MainButton
            style={styles.button}
            kind="outlined"
            title="仅入库"
            disabled={Boolean(lack) || isUploading}
            onPress={() => save(request(listingStatus.waiting))}
          />
          <MainButton
            style={styles.button}
            title="入库并上架"
            disabled={Boolean(lack) || isUploading}
            onPress={() => setOpen('listing')}
          />
        </BottomBar>
        {mine && <FirstSteps form={form} setForm={setForm} mine={mine} />}
        <DateModal
          visible={open === 'time'}
          date={form.in_stock_time.slice(0, 10)}
          handleCancel={close('time')}
          handleConfirm={(day) => {
            choose({ in_stock_time: `${day}${form.in_stock_time.slice(10)}` });
            setOpen(undefined);
          }}
        />
        <PriceExplainMask visible={open === 'explanation'} handleCancel={close('explanation')} />
        {open === 'listing' && (
          <PriceSetting
            category_id={form.category?.id}
            brand_id={form.brand?.id}
            price={form.peer_price}
            service={form.service}
            onConfirm={inAndSale}
            onClose={close('listing')}
          />
        )}
        {isUploading && <Load />}
      </RecordView>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', gap: scaleSizeW(20) },
  button: { flex: 1 },
  cards: { paddingTop: scaleSizeW(24) },
  remark: { ...textStyles.value, height: scaleSizeW(180), marginVertical: scaleSizeW(16), textAlignVertical: 'top' },
  lack: {
    ...textStyles.caption,
    padding: scaleSizeW(12),
    backgroundColor: colors.warningSoft,
    color: colors.warning,
    textAlign: 'center',
  },
});
