/*
 * Turns the choice made on the goods' page into an order and its payment. The kind of goods
 * decides which sections are asked for, and one request object serves the first price query, the
 * repeated one and the order itself. Attendees and referrer are picked on other pages and return
 * through callbacks, while the contact is recalled from the session store. A tap on the pay button
 * checks the input, compares the price with a fresh answer, places the order and then pays it,
 * skipping the payment when the price is 0.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { SessionStore } from '@/core/account/session';
import { uploadImag } from '@/core/media/picker';
import { skipPage, swapPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { useSetState } from '@/core/useSetState';
import { Caption, GoodsBlock } from '@/erp/common/list/cardParts';
import { FormBody } from '@/ui/form/FormBody';
import { FormCard } from '@/ui/form/FormCard';
import { ChoiceRow, FormLine } from '@/ui/form/FormRow';
import { useLeaveQuestion } from '@/ui/form/useLeaveQuestion';
import { Load } from '@/ui/page/Load';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { isSettled, useRecord } from '@/ui/page/useRecord';
import { tellUnpaid } from '@/ui/pay/orderQuestions';
import { PayBar } from '@/ui/pay/PayBar';
import { PayWayRows, walletOf } from '@/ui/pay/PayWayRows';
import { tellNewAmount } from '@/ui/pay/tellNewAmount';
import { usePayment } from '@/ui/pay/usePayment';
import { wechatReady } from '@/ui/share/wechat';
import { textStyles } from '@/ui/theme';
import { usePictures } from '@/ui/upload/usePictures';
import { exhibitionRecommandPeopleList, getExhibitionPartners, getExhibitionPayInfo, meetingOrderCommit } from '../api';
import { AttendeeRow, RowAction } from '../attendees/AttendeeRow';
import { partnerRow } from '../attendees/partnerRow';
import { ContactCard } from '../goods/ContactCard';
import { chosenOptions, contactLack, kindOf, payInfoRequest } from '../goods/rules';
import { placedOrder } from '../orders/paidOrder';
import { boothText } from '../orders/rules';
import { exhTypes, type PartnerRow, type Recommender } from '../types';

/**
 * 20 × 1024 × 1024 is 20,971,520, and the comparison below also refuses a picture of exactly that
 * size.
 */
const largestCode = 20 * 1024 * 1024;

/** The buyer names attendees and contact, and orders and pays what was chosen on the goods' page. */
export default function ExhibitionPayView({ route }: ScreenProps<'ExhibitionPayView'>) {
  const choice = route.params ?? {};
  const page = usePage();
  const { asks } = kindOf(choice.type);
  const request = payInfoRequest(choice);
  // Without a request nothing is asked and the price stays undefined, which the pay handler tells
  // apart from a price of 0.
  const info = useRecord({ ask: request && (() => getExhibitionPayInfo(request)) });
  const { attendee = 0, price } = info.data ?? {};
  // The number of seats comes with the price, so the attendee section cannot appear before that
  // answer, even for kinds that ask for people.
  const needsPeople = attendee > 0 && asks.includes('attendees');
  const needsContact = asks.includes('contact');
  const referrers = useRecord({
    ask: asks.includes('referrer') ? () => exhibitionRecommandPeopleList() : undefined,
    isQuiet: true,
  });

  const [pay_type, setPayType] = useState(1);
  const [partners, setPartners] = useState<PartnerRow[]>([]);
  // Whoever was chosen may have been edited or deleted in the list since.
  useRecord({
    ask: partners.length > 0 ? () => getExhibitionPartners() : undefined,
    blank: [],
    focus: true,
    isQuiet: true,
    // Walks the chosen people, not the saved ones, so the order of choice survives. With 3, 8 and
    // 5 chosen and only 5 and 3 still saved, the result is 3, 5, both with their fresh details.
    onLoaded: (saved) =>
      setPartners((chosen) =>
        chosen.flatMap(({ id }) => saved.filter((partner) => partner.id === id).map((partner) => partnerRow(partner))),
      ),
  });
  const [referrer, setReferrer] = useState<Recommender>();
  const [contact, changeContact] = useSetState({ name: '', shop_name: '', phone: '', wx_code: '' });
  // The stored contact arrives asynchronously, so the fields are blank on the first render and are
  // filled afterwards.
  const recall = useEffectEvent(async () => changeContact(await SessionStore.getExhibitionInfo()));
  useEffect(() => {
    recall();
  }, []);
  const code = usePictures({
    bucket: 'account',
    keep: 'replace',
    isSize: true,
    // The picker may report one picture or several, and flat turns both into a list. A single
    // oversized picture rejects the whole pick, and the code chosen before stays.
    pick: (source, onPicked) =>
      uploadImag(source, false, (picked) =>
        [picked].flat().some(({ size }) => size >= largestCode)
          ? ToastBox.show('不可上传20M以上的图片')
          : onPicked(picked),
      ),
    onChange: ([wx_code = '']) => changeContact({ wx_code }),
  });

  const showOrder = () => swapPage(page, 'OrderListPage');
  // With 3 seats and 2 people chosen isEnough is false. With no seats and nobody chosen, 0 equals
  // 0 and it is true.
  const onPaid = () =>
    swapPage(page, 'PayStatusPage', {
      status: 0,
      isExh: true,
      isHotel: choice.type === exhTypes.room,
      isEnough: partners.length === attendee,
    });
  const { submit, charge, pay, isBusy, isUnsure } = usePayment(page, {
    onPaid,
    onUnpaid: () => tellUnpaid(showOrder),
    showOrder,
  });
  // The flag is true only with at least one attendee chosen, and neither during a payment nor
  // while its outcome is unsure.
  const goBack = useLeaveQuestion(!isBusy && !isUnsure && partners.length > 0);

  // Each failed check returns early and ends the job. The checks on the page's own data come
  // first, so that an incomplete form causes no request for a price or an order.
  const onTapPay = () =>
    submit(async () => {
      if (!request) return ToastBox.show('无SKU信息');
      // An undefined price means the query has not succeeded, so the tap asks again instead of
      // ordering at an unknown amount.
      if (price === undefined) return info.reload();
      // This must come before the referrer check below, which tests the loaded data and would let
      // the order through while the list is still on its way.
      if (!isSettled(referrers)) return ToastBox.show('正在获取推荐人，请稍后再试');
      if (needsContact) {
        const lack = contactLack(contact);
        if (lack) return ToastBox.show(lack);
        // Stored before the order is placed, so the contact is remembered even if a later step
        // stops.
        SessionStore.saveExhibitionInfo(contact);
      }
      // One person is enough to order. Seats left empty are reported to the status page through
      // isEnough.
      if (needsPeople && partners.length === 0) return ToastBox.show('请至少添加一位参会人');
      if (referrers.data && !referrer) return ToastBox.show('请选择推荐人');
      if (pay_type === 1 && !(await wechatReady())) return;
      // The server prices the order, and the request names no amount.
      const asked = (await succeed(getExhibitionPayInfo(request)))?.data;
      if (!asked) return;
      // If the page shows 19900 and the server now answers 18800, the page takes over the new
      // answer and stops. The buyer has to tap again, having seen 18800.
      if (asked.price !== price) {
        info.change(asked);
        return tellNewAmount();
      }

      // The order request leaves on this line. The code below merely waits for its answer, in one
      // of two ways, and does not send it a second time.
      const call = meetingOrderCommit({
        location: needsContact ? contact : undefined,
        attendee_id: needsPeople ? partners.map(({ id }) => id) : undefined,
        ...request,
        pay_type,
        referrer_id: referrer?.id ?? 0,
      });
      // The server takes no second order while one is unpaid, but a free one is done at once.
      const reply = await (price === 0 ? charge(undefined, () => call) : succeed(call));
      if (!reply) return;
      // A free order has nothing to pay, so it goes straight to the status page.
      if (price === 0) return onPaid();
      // The placed order is looked up before the payment starts, because pay needs it along with
      // the body from the commit's reply.
      await pay({ order: await placedOrder(), way: walletOf(pay_type), body: reply.data?.body });
    });

  // The state setter itself is the callback, so the list page's answer replaces the whole
  // selection instead of adding to it.
  const choosePeople = () =>
    skipPage(page, 'ExhibitionAddUserListView', { maxCount: attendee, choosedUsers: partners, callBack: setPartners });
  const chooseReferrer = () =>
    skipPage(page, 'ExhibitionRecommandPersonListView', { user: referrer, callBack: setReferrer });
  // Names of type 0 are joined into one string for the booth text, while those of type 1 are
  // passed as a list. When the text comes out empty, the description is shown.
  const namesOf = (type: 0 | 1) => chosenOptions(choice, type).map(({ name }) => name);
  // The first selected SKU supplies the specification shown, and with none selected the card says
  // that SKU information is missing.
  const sku = choice.skus?.find(({ selected }) => selected);

  return (
    <PageFrame isForm title="确认订单" goBack={goBack}>
      <FormBody>
        <FormCard>
          <View style={styles.goods}>
            <GoodsBlock pictures={choice.image} title={choice.exhibitionname}>
              <Text style={textStyles.caption}>{boothText(namesOf(0).join(''), namesOf(1)) || choice.desc}</Text>
              <Caption>{sku ? `${sku.spec_value} x${request?.count ?? 1}` : '无SKU信息'}</Caption>
            </GoodsBlock>
          </View>
        </FormCard>
        <RecordView isSmall record={info} also={[referrers]}>
          {needsPeople && (
            <FormCard>
              <FormLine isRequired label="参会人" onPress={choosePeople}>
                <Text style={textStyles.caption}>
                  已选 {partners.length}/{attendee}
                </Text>
              </FormLine>
              {partners.map((row) => (
                <View key={row.id} style={styles.person}>
                  <AttendeeRow {...row}>
                    <RowAction
                      isDanger
                      text="删除"
                      onPress={() => setPartners(partners.filter((one) => one !== row))}
                    />
                  </AttendeeRow>
                </View>
              ))}
            </FormCard>
          )}
          {needsContact && <ContactCard contact={contact} onChange={changeContact} onTakeCode={code.add} />}
          {referrers.data && (
            <FormCard>
              <ChoiceRow
                isRequired
                label="推荐人"
                placeholder="请选择"
                value={referrer?.name ?? ''}
                onPress={chooseReferrer}
              />
            </FormCard>
          )}
          <FormCard title="支付方式">
            <PayWayRows value={pay_type} onChange={setPayType} />
          </FormCard>
        </RecordView>
      </FormBody>
      <PayBar
        label="合计"
        fen={price}
        title={isUnsure ? '查看订单' : '确认支付'}
        disabled={isBusy}
        onPress={onTapPay}
      />
      {code.overlay}
      {(isBusy || code.busy) && <Load />}
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  goods: { paddingVertical: scaleSizeW(28) },
  person: { paddingBottom: scaleSizeW(24) },
});
