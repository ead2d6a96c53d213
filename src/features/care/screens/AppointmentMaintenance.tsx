import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { buildSettings } from '@/core/config';
import { emit } from '@/core/emitter';
import { uploadImag } from '@/core/media/picker';
import { closePage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { dataOf } from '@/core/request/outcome';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { useSetState } from '@/core/useSetState';
import { fullAddress } from '@/features/address/shared/fullAddress';
import { useAddresses } from '@/features/address/shared/useAddresses';
import { TrackingRow } from '@/features/identifyOrders/shared/parcel';
import { PickupRow } from '@/features/inspection/shared/PickupRow';
import { earliestPickup, pickupLeft } from '@/features/inspection/shared/pickup';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { CustomInput } from '@/ui/form/CustomInput';
import { FormBody } from '@/ui/form/FormBody';
import { FormCard } from '@/ui/form/FormCard';
import { ChoiceRow, FormLine } from '@/ui/form/FormRow';
import { Stepper } from '@/ui/form/Stepper';
import { Icon, type IconName } from '@/ui/Icon';
import { PhotoGrid } from '@/ui/image/PhotoGrid';
import { MainButton } from '@/ui/MainButton';
import { Load } from '@/ui/page/Load';
import { PageFrame } from '@/ui/page/PageFrame';
import { copyText } from '@/ui/share/link';
import { Touch } from '@/ui/Touch';
import { TopTabs } from '@/ui/tabs/TopTabs';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';
import { PhotoSlot } from '@/ui/upload/PhotoSlot';
import { usePictures } from '@/ui/upload/usePictures';
import { useSendOnce } from '@/ui/useSendOnce';
import { createNurseOrder, createNurseOrderShipment, getNurseOrderDetail, getNurseOrderList } from '../api';
import { careTypes, courierNames, largePhoto } from '../codes';
import { CourierSheet } from '../handOver/CourierSheet';
import { type HandOverForm, handOverOf } from '../handOver/rules';
import { nameAndPhone } from '../orders/parcels';
import type { HandOver, NurseAddress } from '../types';

const tabs = [
  { id: 1, title: '顺丰上门取件' },
  { id: 2, title: '自行发货' },
];
const most = 30;

/** The user says how the goods reach the care department and where they go back; without an order, this books one. */
export default function AppointmentMaintenance({ route }: ScreenProps<'AppointmentMaintenance'>) {
  const { order_no, id } = route.params ?? {};
  const page = usePage();
  const [hour] = useState(() => new Date().getHours());
  const [typed, change] = useSetState<HandOverForm>({ delivery_type: 1, express_no: '', ...earliestPickup(hour) });
  const [booking, changeBooking] = useSetState({ goods_num: 1, nurse_remark: '' });
  const [isChoosingCourier, setChoosingCourier] = useState(false);
  const { chosen, usual, choose } = useAddresses<'user' | 'back'>();
  const form: HandOverForm = { ...typed, user: chosen.user ?? usual[0], back: chosen.back };
  const photos = usePictures({
    max: most,
    isSize: true,
    fullText: '最多只能上传30张图片',
    pick: (source, onPicked) => uploadImag(source, true, onPicked),
  });
  const send = useSendOnce(order_no ?? 'appointment');

  const ship = (handOver: HandOver, number: string) =>
    send({
      call: () => createNurseOrderShipment({ order_no: number, ...handOver, loading: true }),
      lookIn: '订单详情',
      form: handOver,
      // A pickup gets its number from the courier later, so only an own parcel proves that this sending was booked.
      find: async () =>
        Boolean(
          id && handOver.express_no && (await dataOf(getNurseOrderDetail({ id })))?.express_no === handOver.express_no,
        ),
      onDone() {
        emit('refreshConservationOrder');
        emit('refreshConservationDetail');
        closePage(page);
      },
    });

  const order = (handOver: HandOver, nurse_goods_photo: string) =>
    send({
      call: () =>
        createNurseOrder({ order_type: careTypes.booked, nurse_goods_photo, ...booking, ...handOver, loading: true }),
      lookIn: '我的订单',
      form: { nurse_goods_photo, booking, handOver },
      async find() {
        const newest = await dataOf(getNurseOrderList({ page: 1, per_page: 10 }));
        return newest?.data?.some((one) => one.nurse_goods_photo === nurse_goods_photo);
      },
      successToast: '预约成功，可在“我的订单”中查看',
      onDone() {
        closePage(page);
        emit('refreshConservationOrder');
      },
    });

  function confirm() {
    const pickup = pickupLeft(form);
    change(pickup);
    const handOver = handOverOf({ ...form, ...pickup });
    if (typeof handOver === 'string') return ToastBox.show(handOver);
    if (order_no) return ship(handOver, order_no);
    return photos.urls.length > 0 ? order(handOver, photos.urls.join()) : ToastBox.show('请上传养护商品图片');
  }

  const department = buildSettings.careDepartment;
  const copyDepartment = () =>
    copyText([department.name, department.phone, fullAddress(department)].join('\n'), '收货信息已复制');

  return (
    <PageFrame isForm title={order_no ? '寄送商品' : '预约养护'}>
      <View>
        <TopTabs tabs={tabs} tabClick={(tab) => change({ delivery_type: tab.id })} />
        <Tag text="推荐" tone="danger" style={styles.advice} />
      </View>
      <FormBody>
        {form.delivery_type === 1 ? (
          <FormCard title="取件信息">
            <AddressLine address={form.user} hint="请选择取件地址" onPress={() => choose('user')} />
            <PickupRow value={form} placeholder="请选择上门时间" onChange={change} />
          </FormCard>
        ) : (
          <FormCard title="请寄往">
            <AddressLine address={department} icon="copy" onPress={copyDepartment} />
            <ChoiceRow
              isRequired
              label="快递公司"
              value={courierNames[form.courier ?? -1] ?? ''}
              placeholder="请选择"
              onPress={() => setChoosingCourier(true)}
            />
            <TrackingRow value={form.express_no} onChange={(express_no) => change({ express_no })} />
          </FormCard>
        )}
        <FormCard title="回寄地址">
          <AddressLine
            address={form.back}
            hint="养护完成后，我们将通过该地址寄回您的商品"
            onPress={() => choose('back')}
          />
        </FormCard>
        {!order_no && (
          <FormCard title="预约信息">
            <FormLine isRequired label="需养护宝贝数量">
              <Stepper value={booking.goods_num} max={most} onChange={(goods_num) => changeBooking({ goods_num })} />
            </FormLine>
            <FormLine isRequired label="待养护商品图片" />
            <View style={styles.block}>
              <Text style={textStyles.caption}>请上传所有需养护的商品图片，避免商品丢失。</Text>
              <PhotoGrid urls={photos.urls} side={148} largeOf={largePhoto} onRemove={photos.remove}>
                {photos.urls.length < most && <PhotoSlot label="添加图片" onPress={photos.add} />}
              </PhotoGrid>
            </View>
            <FormLine label="养护备注" />
            <View style={styles.block}>
              <CustomInput
                multiline
                count
                maxLength={200}
                placeholder="请输入您的养护需求或者宝贝的问题"
                style={styles.remark}
                value={booking.nurse_remark}
                onChangeText={(nurse_remark) => changeBooking({ nurse_remark })}
              />
            </View>
          </FormCard>
        )}
      </FormBody>
      <BottomBar>
        <MainButton
          title={form.delivery_type === 1 ? '预约上门取件' : '确认发货'}
          disabled={photos.busy}
          onPress={confirm}
        />
      </BottomBar>
      <CourierSheet
        visible={isChoosingCourier}
        value={form.courier}
        onChange={(courier) => change({ courier })}
        onClose={() => setChoosingCourier(false)}
      />
      {photos.overlay}
      {photos.busy && <Load />}
    </PageFrame>
  );
}

interface AddressLineProps {
  address?: NurseAddress;
  /** Shown as long as there is no address. */
  hint?: string;
  icon?: IconName;
  onPress: () => void;
}

const AddressLine = ({ address, hint, icon = 'chevron-right', onPress }: AddressLineProps) => (
  <Touch style={styles.address} onPress={onPress}>
    <Icon name="map-pin" size={36} color={colors.accent} />
    <View style={styles.texts}>
      {address && <Text style={textStyles.value}>{nameAndPhone(address)}</Text>}
      <Text numberOfLines={icon === 'copy' ? 2 : 1} style={textStyles.caption}>
        {address ? fullAddress(address) : hint}
      </Text>
    </View>
    <Icon name={icon} size={30} color={colors.caption} />
  </Touch>
);

const styles = StyleSheet.create({
  advice: { position: 'absolute', top: scaleSizeW(6), left: scaleSizeW(288), pointerEvents: 'none' },
  address: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(16), paddingBottom: scaleSizeW(28) },
  // As high with the hint as with an address, which may come late.
  texts: { flex: 1, gap: scaleSizeW(6), minHeight: scaleSizeW(80), justifyContent: 'center' },
  block: { gap: scaleSizeW(16), paddingBottom: scaleSizeW(28) },
  remark: {
    height: scaleSizeW(180),
    paddingHorizontal: scaleSizeW(20),
    paddingTop: scaleSizeW(20),
    borderRadius: scaleSizeW(12),
    backgroundColor: colors.field,
    textAlignVertical: 'top',
  },
});
