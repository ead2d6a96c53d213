/*
 * Shows one photo order and offers the actions its status allows. The screen component loads the
 * order and, separately, the user's standing, then hands both to Order, which holds no state and
 * derives its flags from the record on each render. Cancelling ends in onChanged, which reloads
 * that same record, so the banner, cards and buttons change together. Paying, adding photos and
 * ordering again lead to other pages, which get their parameters from the order.
 */
import { ScrollView, type ScrollViewProps, StyleSheet, Text, View } from 'react-native';
import { SessionStore } from '@/core/account/session';
import { getBaseMsg } from '@/core/api';
import { buildSettings } from '@/core/config';
import { listIn } from '@/core/format/text';
import { useLockFn } from '@/core/lock';
import { openPage, skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { askUser } from '@/ui/dialog/askUser';
import { Icon } from '@/ui/Icon';
import { PhotoGrid } from '@/ui/image/PhotoGrid';
import { PullDown } from '@/ui/list/PullDown';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { useWatch } from '@/ui/page/useWatch';
import { unlessPaying } from '@/ui/pay/earlierPayments';
import { useOthersPaid } from '@/ui/pay/usePayment';
import { Touch } from '@/ui/Touch';
import { CountBadge } from '@/ui/text/CountBadge';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors, textStyles } from '@/ui/theme';
import { cancelIdentityOrderAction, getAuthenOrderDetail } from '../api';
import { BoundGoods } from '../BoundGoods';
import { photoOrderStatus } from '../codes';
import { FirstVisitTip } from '../image/FirstVisitTip';
import { ImageIdenCountDownView } from '../image/ImageIdenCountDownView';
import { pointPhotos } from '../image/pointPhotos';
import {
  authenStates,
  commentsOf,
  isDecided,
  isUnpaid,
  isWithExperts,
  itemOf,
  paymentOf,
  showresult,
  statusDescStr,
  userPicturesOf,
  verdictTexts,
} from '../image/rules';
import { GoodsSection, OrderSection, PublishSection, SubmissionSection } from '../image/sections';
import { orderLayout } from '../shared/OrderParts';
import { RecommandEntryView } from '../shared/RecommandEntryView';
import { PromiseLine, StateBanner, type StateLook, stateLook, verdictLook } from '../shared/Verdict';
import type { AuthenOrder } from '../types';

/**
 * An order with this pay_type gets no button to order again or to copy it, because canRepeat is
 * false for it.
 */
const listingTag = 8;

/**
 * Picks the banner's icon and colours. A verdict that may be shown goes before the status, so the
 * table is read only when showresult says no.
 */
function topLook(order: AuthenOrder) {
  if (showresult(order)) return verdictLook(order.ident_photo?.result);
  const looks: Record<number, StateLook> = {
    [photoOrderStatus.unpaid]: stateLook('wallet', 'warning'),
    [photoOrderStatus.wantsPhotos]: stateLook('image-plus', 'warning'),
    [photoOrderStatus.closed]: stateLook('ban', 'grey'),
    [photoOrderStatus.refunded]: stateLook('undo-2', 'grey'),
  };
  // A status outside the table, such as an order still with the experts, falls back to the
  // scanning look.
  return looks[order.status] ?? stateLook('scan-search');
}

/** One order by photos: where it stands, its verdict, and what the user can do about it. */
export default function IdentificationResultView({ route }: ScreenProps<'IdentificationResultView'>) {
  const { order_num = '', fromInside = false, isSale = false } = route.params ?? {};
  // This record's reload is the one way to refresh the page: it goes to useOthersPaid here and
  // reaches Order as onChanged.
  const record = useRecord({
    ask: order_num ? () => getAuthenOrderDetail({ order_num }) : undefined,
    of: [order_num],
    focus: true,
  });
  useOthersPaid(record.reload);
  // Read from the record and not inside RecordView's callback, because the hook below must run on
  // every render, also before any order has loaded. Until then the status is undefined.
  const status = record.data?.status;
  // The checkout leads here at once, but the server may hear of the payment later than the app does.
  useWatch(record, isWithExperts(status) || isUnpaid(status));
  // The standing is a second, quiet record beside the order. RecordView gets only the order's
  // record, so the page doesn't wait for the standing.
  const standing = useRecord({
    ask: async () => getBaseMsg({ user_id: Number(await SessionStore.getUserID()) }),
    isQuiet: true,
  }).data;
  // Only three exact zeros hide the extra content. A user with 0, 0 and 1 sees it, and so does
  // everyone while standing is still undefined, because undefined === 0 is false.
  const isShowContent = !(standing?.is_student === 0 && standing.is_merchant === 0 && standing.is_temporary === 0);

  return (
    <PageFrame title="鉴定详情">
      <RecordView record={record}>
        {(order) => (
          <Order
            order={order}
            fromInside={fromInside}
            isSale={isSale}
            isShowContent={isShowContent}
            onChanged={record.reload}
            refresh={<PullDown refreshing={record.pulling} onRefresh={record.pull} />}
          />
        )}
      </RecordView>
    </PageFrame>
  );
}

/**
 * Order gets its data and its means to refresh from the screen above, so it has to call onChanged
 * after it changes something on the server.
 */
interface OrderProps {
  order: AuthenOrder;
  /**
   * Leaves out the order and publish sections and is passed to statusDescStr for the banner's
   * text.
   */
  fromInside: boolean;
  /**
   * Takes away the way to the page for adding photos, both as a button and as a tap on the
   * requested pictures.
   */
  isSale: boolean;
  /** For students and peers only. */
  isShowContent: boolean;
  onChanged: () => unknown;
  /**
   * Built by the screen, which owns the pull state, and attached to the ScrollView in here.
   */
  refresh: ScrollViewProps['refreshControl'];
}

function Order({ order, fromInside, isSale, isShowContent, onChanged, refresh }: OrderProps) {
  const page = usePage();
  // ident_photo may be absent, hence the optional chaining on judged and on series, which is read
  // from it.
  const { order_num, status, ident_photo: judged } = order;
  const { image = '', category, note: sname = '' } = itemOf(order);
  const series = judged?.appraisal_classify_online;
  const mayPay = status === photoOrderStatus.unpaid;
  const isClosed = status === photoOrderStatus.closed;
  const isFinished = status === photoOrderStatus.finished;
  // Finished and refunded orders count as over, but closed ones don't: they get the copy button in
  // place of the one for another order.
  const isOver = isFinished || status === photoOrderStatus.refunded;
  const wantsPhotos = status === photoOrderStatus.wantsPhotos;
  // Takes the last comment in the list with ask 2, so an earlier request for photos gives way to a
  // later entry. In any other status there is no request and its card stays away.
  const request = wantsPhotos ? commentsOf(order).findLast(({ ask }) => ask === 2) : undefined;
  // Guards sameSeries, which reads series.brand and judged without checks. A button that leads to
  // it must be shown only when this is true; a known brand also proves that series and judged
  // exist.
  const canRepeat = order.pay_type !== listingTag && Boolean(series?.brand);

  // Only whoever placed the order may add photos to it.
  const goAddPhoto =
    wantsPhotos && !isSale ? () => skipPage(page, 'IdentificationAddPhotoView', { order_num }) : undefined;
  // A function and not a plain object, because building it for an order without a series would
  // throw during render. It runs only when a button guarded by canRepeat is pressed.
  const sameSeries = () => ({
    brandid: series.brand.id,
    sid: series.id,
    name: series.brand.name,
    brand: series.brand,
    image,
    sname,
    category_id: judged.category_id,
    category_name: category,
  });
  const haveAnotherOrder = () => skipPage(page, 'IdentificationActionView', sameSeries());
  // Unlike haveAnotherOrder, this also carries over the user's pictures and the four guarantee
  // fields, so a closed order can be placed again without entering them anew.
  const copyResubmit = () => {
    const { insurance_pay_type, insured_amount, insurance_fee, is_insured } = order;
    const guarantee = { insurance_pay_type, insured_amount, insurance_fee, is_insured };
    skipPage(page, 'IdentificationActionView', { ...sameSeries(), data: userPicturesOf(order), ...guarantee });
  };
  // The result of succeed isn't looked at: a refusal that it reports by its return value is
  // followed by the reload too, and the page then shows the status the server holds.
  const cancel = useLockFn(async () => {
    await succeed(cancelIdentityOrderAction({ order_num, loading: true }));
    await onChanged();
  });
  // Reached through unlessPaying on the cancel button, so the question about an earlier payment
  // comes before this dialog, and cancel runs only once the user confirms.
  const askToCancel = () =>
    askUser({
      title: '取消订单',
      content: '取消后需要重新提交鉴定图片，确定取消吗？',
      cancelText: '暂不取消',
      handleConfirm: cancel,
    });

  // Opens the service chat with the asker and the order described. If no user is stored, phone
  // becomes an empty string and nick_name stays undefined.
  async function openService() {
    // The service is told who asks, not who placed the order.
    const { nickname: nick_name, phone = '' } = (await SessionStore.getUserMsg()) ?? {};
    // userInfo goes out as JSON text while orderInfo stays an object. JSON.stringify drops
    // undefined values, so without a nickname the first entry is just its key, real_name.
    openPage(page, 'ServicePage', {
      type: 'isIdent',
      staffId: buildSettings.identServiceStaff,
      userInfo: JSON.stringify([
        { key: 'real_name', value: nick_name },
        { key: 'mobile_phone', value: phone },
        { key: 'order_num', label: '订单编号', value: order_num },
      ]),
      orderInfo: {
        order_id: order_num,
        status: authenStates[status],
        image,
        brand_name: series?.brand?.name,
        category_name: category,
        shape: sname,
        nick_name,
        phone,
      },
    });
  }

  // The bar follows the status: unpaid offers cancelling and paying, wanted photos offer adding
  // them, finished or refunded offers another order, closed offers a copy. The badge on the
  // service button is for the remaining statuses, where the user is waiting. The remark card reads
  // judged without a check, which holds because its condition needs either a remark or canRepeat,
  // and both come from judged. The recommendations need a brand id and a category id together.
  return (
    <>
      <ScrollView contentContainerStyle={orderLayout.content} refreshControl={refresh}>
        <StateBanner
          look={topLook(order)}
          title={isFinished ? (verdictTexts[judged?.result] ?? '无法鉴定') : authenStates[status]}
          text={statusDescStr(order, fromInside)}
          isWarning={isFinished && isDecided(judged?.result)}
        >
          <ImageIdenCountDownView
            orderstatus={status}
            category_id={judged?.category_id}
            all_identify_time={order.all_identify_time}
            identify_countdown_time={order.identify_countdown_time}
          />
        </StateBanner>
        {isWithExperts(status) && <PromiseLine text="三位鉴定师1-2-3道层层把关，为您保驾护航！" />}
        {request && (
          <View style={orderLayout.card}>
            <SectionTitle title="需要补拍" />
            <Text style={textStyles.label}>{request.remark}</Text>
            <PhotoGrid {...pointPhotos(listIn(request.photos))} onPress={goAddPhoto} />
          </View>
        )}
        <GoodsSection order={order} />
        {showresult(order) && <FirstVisitTip />}
        {isOver && (judged?.jds_remark || (isShowContent && canRepeat)) ? (
          <View style={orderLayout.card}>
            {Boolean(judged.jds_remark) && <Text style={styles.reason}>{judged.jds_remark}</Text>}
            {isShowContent && canRepeat && <MainButton kind="outlined" title="再来一单" onPress={haveAnotherOrder} />}
          </View>
        ) : null}
        {order.stock_code ? <BoundGoods stock_code={order.stock_code} /> : null}
        <SubmissionSection order={order} />
        {!fromInside && <OrderSection order={order} />}
        {!fromInside && isShowContent && <PublishSection />}
        {series?.brand?.id && judged.category_id ? (
          <RecommandEntryView
            category_id={judged.category_id}
            brand_id={series.brand.id}
            series_id={judged.series_id}
            shape_id={judged.shape_id}
            image_type={order.image_type}
            suggest_type={2}
          />
        ) : null}
      </ScrollView>
      <BottomBar style={orderLayout.buttons}>
        <Touch label="联系客服" style={styles.service} onPress={openService}>
          <Icon name="headset" size={40} />
          <Text style={textStyles.caption}>联系客服</Text>
          {!(mayPay || isClosed || isOver) && <CountBadge text="催" style={styles.hurry} />}
        </Touch>
        {goAddPhoto && <MainButton title="去补图" style={styles.button} onPress={goAddPhoto} />}
        {mayPay && (
          <MainButton
            kind="outlined"
            title="取消订单"
            style={styles.button}
            onPress={() => unlessPaying({ kind: 'photos', id: order_num }, onChanged, askToCancel)}
          />
        )}
        {mayPay && (
          <MainButton
            title="去付款"
            style={styles.button}
            onPress={() => skipPage(page, 'IdentificationConfirmView', paymentOf(order))}
          />
        )}
        {isOver && canRepeat && <MainButton title="再来一单" style={styles.button} onPress={haveAnotherOrder} />}
        {isClosed && canRepeat && <MainButton title="复制重新下单" style={styles.button} onPress={copyResubmit} />}
      </BottomBar>
    </>
  );
}

/**
 * In a row, the automatic right margin on service takes the spare width and pushes the other
 * buttons to the far side. The badge is positioned absolutely, so it overhangs the button without
 * moving its icon or label.
 */
const styles = StyleSheet.create({
  reason: { ...textStyles.value, color: colors.danger },
  service: {
    alignItems: 'center',
    justifyContent: 'center',
    height: scaleSizeW(88),
    marginRight: 'auto',
    paddingHorizontal: scaleSizeW(12),
  },
  hurry: { position: 'absolute', top: scaleSizeW(-6), right: scaleSizeW(10) },
  button: { minWidth: scaleSizeW(232) },
});
