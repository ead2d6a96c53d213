import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { closePage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { dataOf } from '@/core/request/outcome';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { cardStyles } from '@/erp/common/list/cardParts';
import { ButtonBar } from '@/ui/bottom/ButtonBar';
import { Chip, chipRow } from '@/ui/form/Chip';
import { Icon } from '@/ui/Icon';
import { ImagePre } from '@/ui/image/ImagePre';
import { usePreview } from '@/ui/image/usePreview';
import { MainButton } from '@/ui/MainButton';
import { Below } from '@/ui/page/Below';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { isSettled, useRecord } from '@/ui/page/useRecord';
import { copyText } from '@/ui/share/link';
import { Touch } from '@/ui/Touch';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors, textStyles } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';
import { consignmentExpressConfig, getConsignmentDetail, sendConsignment } from '../api';
import { fieldStyles, TrackingField } from '../parts/fields';
import { checkDefaultAccount, confirmPayee } from '../send/payee';

const couriers = [
  { code: 'shunfeng', name: '顺丰速运' },
  { code: 'jd', name: '京东物流' },
];

/** Ships a send-out order to the chain, once the shop has seen where its money will go. */
export default function ConsignmentSend({ route: { params } }: ScreenProps<'ConsignmentSend'>) {
  const id = params?.id ?? 0;
  const page = usePage();
  const send = useSendOnce(id);
  const { showPreview, overlay } = usePreview();
  const [express_company, setCompany] = useState('shunfeng');
  const [tracking_number, setNumber] = useState('');
  const order = useRecord({ ask: id ? () => getConsignmentDetail({ id }) : undefined, of: [id] });
  const contact = useRecord({ ask: () => consignmentExpressConfig() });
  const { name = '', phone, address = '' } = contact.data ?? {};

  const ship = () =>
    send({
      call: () => sendConsignment({ id, tracking_number, express_company, plessa_mobile: phone, loading: true }),
      lookIn: '寄出单的物流信息',
      form: { tracking_number, express_company },
      find: async () =>
        (await dataOf(getConsignmentDetail({ id })))?.tracking_number?.trim() === tracking_number.trim(),
      onDone: () => {
        params?.onRefresh?.();
        ToastBox.show('发货成功');
        closePage(page);
      },
    });

  const confirm = async () => {
    if (!tracking_number.trim()) return ToastBox.show('请输入快递单号');
    const account = await checkDefaultAccount(page);
    if (account) confirmPayee(account, ship);
  };

  return (
    <PageFrame isForm title="寄出发货">
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={cardStyles.page}>
        <View style={cardStyles.card}>
          <RecordView isSmall record={order} also={[contact]}>
            {({ goods_front_pics: pictures = [] }) => (
              <>
                <SectionTitle title={`共 ${pictures.length} 件商品`} />
                <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={cardStyles.line}>
                  {pictures.map((url, index) => (
                    <Touch key={index} label={`商品图片${index + 1}`} onPress={() => showPreview(pictures, index)}>
                      <ImagePre url={url} style={styles.picture} />
                    </Touch>
                  ))}
                </ScrollView>
              </>
            )}
          </RecordView>
        </View>
        <Below parts={[order, contact]}>
          {Boolean(phone || contact.loading || contact.failure) && (
            <View style={cardStyles.card}>
              <SectionTitle title="收货地址" />
              <RecordView isSmall record={contact}>
                <View style={cardStyles.line}>
                  <Icon name="map-pin" size={36} color={colors.accent} />
                  <Text style={[textStyles.value, fieldStyles.grow]}>
                    {name} {phone}
                  </Text>
                  <MainButton
                    isSmall
                    kind="outlined"
                    title="复制地址"
                    onPress={() => copyText(`${name}\n${phone}\n${address}`, '复制成功')}
                  />
                </View>
                <Text style={textStyles.label}>{address}</Text>
              </RecordView>
            </View>
          )}
          <View style={cardStyles.card}>
            <SectionTitle title="发货物流" note="平台寄物流单号进行签收" />
            <View style={chipRow}>
              {couriers.map((courier) => (
                <Chip
                  key={courier.code}
                  role="radio"
                  text={courier.name}
                  isChosen={courier.code === express_company}
                  style={fieldStyles.grow}
                  onPress={() => setCompany(courier.code)}
                />
              ))}
            </View>
            <TrackingField value={tracking_number} onChange={setNumber} />
            <Text style={textStyles.caption}>温馨提示：平台仅支持顺丰、京东快递寄付</Text>
          </View>
        </Below>
      </ScrollView>
      {/* The contact's phone goes along. */}
      <ButtonBar buttons={[{ title: '确认发货', disabled: !id || !isSettled(contact), onPress: confirm }]} />
      {overlay}
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  picture: {
    width: scaleSizeW(148),
    height: scaleSizeW(148),
    borderRadius: scaleSizeW(12),
    backgroundColor: colors.field,
  },
});
