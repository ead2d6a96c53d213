/*
 * Collects a new buy request and sends it. Brand and style come from the route, as picked on the
 * two screens before. The input lives in three places: `terms` holds photos, price and the other
 * shared terms, `texts` the four free texts, and `validity` the number of days. `submit` checks
 * them in turn, joins them into one form and sends it through `send`, which also gets a way to
 * find out whether the request has arrived.
 */
import { useState } from 'react';
import { ScrollView } from 'react-native';
import { beginLogPageView, endLogPageView } from '@/core/analytics';
import { closePage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useFocus } from '@/core/navigation/useFocus';
import { usePage } from '@/core/navigation/usePage';
import { dataOf } from '@/core/request/outcome';
import { ToastBox } from '@/core/toast';
import { useSetState } from '@/core/useSetState';
import { TextRow } from '@/ui/form/FormRow';
import { BrandCard, SubmitBar } from '@/ui/form/orderParts';
import { Load } from '@/ui/page/Load';
import { layout } from '@/ui/page/layout';
import { PageFrame } from '@/ui/page/PageFrame';
import { useSendOnce } from '@/ui/useSendOnce';
import { findPublish, getFindList } from '../api';
import { requestStatus } from '../codes';
import { dateList2 } from '../request/rules';
import { DayChips, TermsForm, useTerms } from '../request/TermsForm';

/**
 * Drives the text rows: each key gives a row, in this order, and is also the key of its value in
 * `texts`. A new label therefore needs the same key in that state.
 */
const labels = { size: '尺寸', color: '颜色', material: '材质', memo: '备注' };

/** What the user wants to buy, at which price and by when. */
export default function CtcFindPublish({ route }: ScreenProps<'CtcFindPublish'>) {
  const page = usePage();
  const { brand_id, series_id, logo, brand_name = '', series_name = '' } = route.params ?? {};
  const [texts, setTexts] = useSetState({ size: '', color: '', material: '', memo: '' });
  const [validity, setValidity] = useState<number>();
  // The last argument turns true once a validity or a text is given. `useTerms` can't see these
  // values itself, and its `goBack` is the one that the page uses.
  const terms = useTerms({}, undefined, Boolean(validity) || Object.values(texts).some(Boolean));
  const send = useSendOnce();
  useFocus(() => {
    beginLogPageView('求购发布页');
    // The function returned here runs when the focus ends, so each begin gets its matching end.
    return () => void endLogPageView('求购发布页');
  });

  function submit() {
    // The checks stop at the first gap. When `terms.read` gives nothing, the submit ends there
    // without a toast from this function.
    if (!brand_id || !series_id) return ToastBox.show('请先选择品牌和款式');
    const given = terms.read();
    if (!given) return;
    if (!validity) return ToastBox.show('请选择求购有效期');
    // `form` leaves out brand and style; they are added in the call. `find` compares photos and
    // price with the 20 requests on the first page of open ones, and both must be equal: the same
    // photos at another price are no match.
    const form = { ...given.terms, ...texts, expected_price: given.price, purchase_validity_day: validity };
    return send({
      call: () => findPublish({ ...form, brand_id, series_id, loading: true }),
      lookIn: '我的求购',
      form,
      // The photos were uploaded for this form, so no other request has them.
      find: async () =>
        (await dataOf(getFindList({ page: 1, per_page: 20, status: requestStatus.open })))?.data?.some(
          ({ image, expected_price }) => image === form.image && expected_price === form.expected_price,
        ),
      successToast: '发布成功',
      // The two picking screens close along with this one, so going back doesn't lead into the
      // steps of a request that is already published.
      onDone: () => closePage(page, { also: ['CtcSelectSeries', 'CtcSelectBrand'] }),
    });
  }

  return (
    <PageFrame isForm title="发布求购" goBack={terms.goBack}>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={layout.page}>
        <BrandCard logo={logo} name={`${brand_name} ${series_name}`} />
        <TermsForm terms={terms} priceLabel="期望采购价" daysTitle="期望发货时间">
          {(Object.keys(labels) as (keyof typeof labels)[]).map((key) => (
            <TextRow
              key={key}
              clearable
              label={labels[key]}
              placeholder={`请输入${labels[key]}`}
              maxLength={key === 'memo' ? 200 : 20}
              value={texts[key]}
              onChangeText={(text) => setTexts({ [key]: text })}
            />
          ))}
        </TermsForm>
        <DayChips title="求购有效期" list={dateList2} days={validity} onChoose={setValidity} />
      </ScrollView>
      <SubmitBar title="确认发布" onPress={submit} />
      {terms.pictures.busy && <Load />}
    </PageFrame>
  );
}
