/*
 * Lets a shop apply to become a bidding merchant and shows how its application stands. The loaded
 * audit_status picks the view: a form when nothing was asked or the last request was refused, a
 * read-only summary while under review, and a way to the bid list once admitted. The form's values
 * live in Application, above the form itself, because the question on leaving needs them too.
 * After a successful submission the application is loaded again, and the new status picks the
 * view.
 */
import { xor } from 'es-toolkit/array/xor';
import { isEqual } from 'es-toolkit/predicate/isEqual';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { SessionStore } from '@/core/account/session';
import { isOneOf } from '@/core/codes/isOneOf';
import { checkInputNumber } from '@/core/format/input';
import { isMobile } from '@/core/format/validator';
import { replacePage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { dataOf, isOk } from '@/core/request/outcome';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { useSetState } from '@/core/useSetState';
import { ShopOnly } from '@/erp/common/ShopOnly';
import { getEstimateTypeList } from '@/features/estimates/api';
import { estimatePicture } from '@/features/itemForm/shared/rules';
import { Chip, chipRow } from '@/ui/form/Chip';
import { TextRow } from '@/ui/form/FormRow';
import { SubmitBar } from '@/ui/form/orderParts';
import { useLeaveQuestion } from '@/ui/form/useLeaveQuestion';
import { Icon } from '@/ui/Icon';
import { ImageCustom } from '@/ui/image/ImageCustom';
import { MainButton } from '@/ui/MainButton';
import { layout } from '@/ui/page/layout';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { card } from '@/ui/styles';
import { FactRow } from '@/ui/text/FactRow';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors, textStyles } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';
import { bidJoinDetail, bidMerchantJoin } from '../api';
import { admission } from '../codes';
import { StepFlow } from '../order/StepFlow';
import type { BidApplication } from '../types';

/**
 * Loads the application and suggests the account's phone where the shop has given none. The
 * suggestion is written into the reply, so the rest of the screen can't tell it from a stored
 * phone.
 */
async function askApplication() {
  const reply = await bidJoinDetail();
  // Replies that failed or carry no audit_status pass through untouched. With ||= an empty phone
  // is replaced as well as a missing one, and the session is read only in those cases.
  if (isOk(reply) && reply.data?.audit_status !== undefined)
    reply.data.shop_phone ||= (await SessionStore.getUserMsg())?.phone;
  return reply;
}

/**
 * False while nothing is loaded, so no form and no question on leaving appear before the status is
 * known.
 */
const mayApply = (detail?: BidApplication) =>
  detail !== undefined && isOneOf(detail.audit_status, [admission.notAsked, admission.refused]);

/**
 * Turns an application into form values, and does so for the blank start, for the loaded state and
 * for the comparison in hasInput; using one function keeps all three in the same shape. Categories
 * without an id are dropped: [{ id: 3 }, {}] gives [3].
 */
const fieldsOf = (detail?: BidApplication) => ({
  category_ids: detail?.shop_category_list?.flatMap(({ id }) => id ?? []) ?? [],
  shop_phone: detail?.shop_phone ?? '',
  shop_wechat_code: detail?.shop_wechat_code ?? '',
});

const title = '商家入驻';

/** A shop applies to bid on sellers' items, and follows its application. */
export default function BidMerchantJoin() {
  // Application is a component of its own so that its hooks, and with them the request, start only
  // when ShopOnly renders it.
  return (
    <ShopOnly title={title}>
      <Application />
    </ShopOnly>
  );
}

function Application() {
  const page = usePage();
  const [fields, set] = useSetState(fieldsOf());
  const application = useRecord({
    ask: askApplication,
    onLoaded(detail) {
      // Overwrites the form with what was loaded, so each reload also discards typed values.
      set(fieldsOf(detail));
      if (detail.audit_status === admission.admitted) ToastBox.show('您已是加盟商，请返回后查看');
    },
  });
  // Compares with the loaded application, not with a blank form. A suggested phone is already part
  // of that data and so doesn't count as input. Once the status no longer allows applying, leaving
  // asks nothing, even if fields still differ.
  const hasInput = mayApply(application.data) && !isEqual(fields, fieldsOf(application.data));
  const goBack = useLeaveQuestion(hasInput);
  return (
    <PageFrame isForm title={title} goBack={goBack}>
      <RecordView record={application}>
        {(detail) => (
          <>
            {detail.audit_status === admission.underReview && <MerchantShow detail={detail} />}
            {mayApply(detail) && <JoinSubmit fields={fields} set={set} onSubmitSuccess={application.reload} />}
            {detail.audit_status === admission.admitted && (
              <View style={[layout.card, layout.spread]}>
                <Text style={textStyles.title}>已入驻</Text>
                <MainButton isSmall title="去出价" onPress={() => replacePage(page, 'MerchantBidList')} />
              </View>
            )}
          </>
        )}
      </RecordView>
    </PageFrame>
  );
}

const ShowProGress = () => (
  <StepFlow
    steps={[
      ['file-text', '提交申请'],
      ['clipboard-check', '平台审核'],
      ['badge-check', '审核通过'],
      ['gavel', '即刻出价'],
    ]}
  />
);

/**
 * Reads from the loaded application and not from the form's fields, so it shows what the server
 * holds.
 */
const MerchantShow = ({ detail }: { detail: BidApplication }) => (
  <ScrollView contentContainerStyle={layout.page}>
    <View style={[layout.card, layout.row]}>
      <Icon name="clock" size={72} color={colors.accent} />
      <View style={layout.column}>
        <Text style={textStyles.title}>审核中</Text>
        <Text style={textStyles.caption}>等待平台工作人员审核中，也可添加底部微信进行审核</Text>
      </View>
    </View>
    <View style={card}>
      <FactRow label="入驻类目" value={detail.shop_category_list?.map(({ name }) => name).join('、')} />
      <FactRow label="联系电话" value={detail.shop_phone} />
      <FactRow label="联系微信号" value={detail.shop_wechat_code} />
    </View>
    <ShowProGress />
    <View style={[layout.card, styles.centred]}>
      <ImageCustom url={estimatePicture('reviewer')} style={styles.code} />
      <Text style={textStyles.caption}>审核人员微信</Text>
    </View>
  </ScrollView>
);

interface JoinSubmitProps {
  /**
   * Derived from fieldsOf, so a field added there reaches the form's props without a second
   * declaration.
   */
  fields: ReturnType<typeof fieldsOf>;
  /**
   * Accepts a part of the fields, which lets each input send just its own value.
   */
  set: (fields: Partial<JoinSubmitProps['fields']>) => void;
  onSubmitSuccess: () => void;
}

/**
 * Owns the category list and the sending, but not the values: they come in as props and go back
 * through set.
 */
function JoinSubmit({ fields, set, onSubmitSuccess }: JoinSubmitProps) {
  const categories = useRecord({
    ask: () => getEstimateTypeList({ is_show: 1, page: 1, per_page: 100 }),
    read: ({ data }) => data,
  });
  const send = useSendOnce();
  // Checks phone, WeChat code and categories in that order and shows only the first problem. The
  // code is trimmed for the test, so one made of spaces alone is refused.
  function submit() {
    if (!isMobile(fields.shop_phone)) return ToastBox.show('请填写正确的联系电话');
    if (!fields.shop_wechat_code.trim()) return ToastBox.show('请填写联系微信号');
    if (fields.category_ids.length === 0) return ToastBox.show('请选择入驻类目');
    return send({
      call: () => bidMerchantJoin({ ...fields, loading: true }),
      isHarmless: true,
      form: fields,
      // Reads the application afresh to learn whether an earlier send got through: under review
      // means it did. A reply without data compares as undefined and counts as not found.
      find: async () => (await dataOf(bidJoinDetail()))?.audit_status === admission.underReview,
      onDone: onSubmitSuccess,
    });
  }
  // The submit bar stands outside the scroll view, so it stays in place while the form scrolls.
  // Chips work with category_id, the same ids that fieldsOf collects, so earlier choices appear
  // chosen after a refusal. A tap toggles through xor: [1, 5] with 5 leaves [1], and with 7 gives
  // [1, 5, 7].
  return (
    <>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={layout.page}>
        <ShowProGress />
        <View style={layout.card}>
          <SectionTitle title="联系方式" />
          <View>
            <TextRow
              isRequired
              label="联系电话"
              placeholder="请输入联系电话"
              keyboardType="number-pad"
              maxLength={11}
              clean={checkInputNumber}
              value={fields.shop_phone}
              onChangeText={(shop_phone) => set({ shop_phone })}
            />
            <TextRow
              isRequired
              label="联系微信号"
              placeholder="请输入微信号"
              maxLength={30}
              value={fields.shop_wechat_code}
              onChangeText={(shop_wechat_code) => set({ shop_wechat_code })}
            />
          </View>
          <SectionTitle isRequired title="入驻类目" note="可多选" />
          <RecordView isSmall record={categories}>
            {(list) => (
              <View style={chipRow}>
                {list.map(({ category_id: id, category_name }) => (
                  <Chip
                    key={id}
                    role="checkbox"
                    text={category_name}
                    isChosen={fields.category_ids.includes(id)}
                    onPress={() => set({ category_ids: xor(fields.category_ids, [id]) })}
                  />
                ))}
              </View>
            )}
          </RecordView>
        </View>
      </ScrollView>
      <SubmitBar title="申请入驻" onPress={submit} />
    </>
  );
}

/**
 * The code's width and height are equal, both scaled by the screen width, so the picture stays
 * square.
 */
const styles = StyleSheet.create({
  centred: { alignItems: 'center' },
  code: { width: scaleSizeW(280), height: scaleSizeW(280) },
});
