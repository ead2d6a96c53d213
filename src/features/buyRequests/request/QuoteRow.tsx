/*
 * Draws one quote on the buyer's own request, with its terms and photos and the ways to look up
 * the phone number, chat and rate. Only the rating form is kept here as state. Whether the number
 * is known, whether a rating exists and how many lookups are used up comes in through the props,
 * and the two callbacks tell the parent when one of these has changed. A lookup is confirmed in a
 * dialog first, since the request has only a few of them.
 */
import { StyleSheet, Text, View } from 'react-native';
import { getUserIMInfo } from '@/core/api';
import { openPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { dataOf } from '@/core/request/outcome';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { useSetState } from '@/core/useSetState';
import { askUser } from '@/ui/dialog/askUser';
import { Dialog } from '@/ui/dialog/Dialog';
import { NoteField } from '@/ui/form/orderParts';
import { Icon } from '@/ui/Icon';
import { PhotoGrid } from '@/ui/image/PhotoGrid';
import { MainButton } from '@/ui/MainButton';
import { layout } from '@/ui/page/layout';
import { copyText } from '@/ui/share/link';
import { Touch } from '@/ui/Touch';
import { FactRow } from '@/ui/text/FactRow';
import { colors, textStyles } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';
import { evaluateQuote, getFindDetailList, getQuotePhone } from '../api';
import type { BuyRequestQuote } from '../types';
import { PosterLine, PriceLine, Tags } from './cards';
import { ageText, daysText, largePhoto, lookups, photosOf } from './rules';

interface QuoteRowProps {
  quote: BuyRequestQuote;
  w_t_b_id: number;
  /** The lookups used so far. */
  query_num: number;
  /**
   * Gets an empty text if the lookup went through but no number came with it.
   */
  onLookedUp: (user_phone: string) => void;
  onRated: () => void;
}

/** A quote as the buyer sees it: to look up the phone number, chat and rate. */
export function QuoteRow({ quote, w_t_b_id, query_num, onLookedUp, onRated }: QuoteRowProps) {
  const page = usePage();
  const { id, user_phone = '' } = quote;
  // `||` also passes over a name that is an empty text, which `??` would keep.
  const name = quote.shop_name || quote.user_name || '该用户';
  const [{ isRating, score, comment }, set] = useSetState({ isRating: false, score: 0, comment: '' });
  const send = useSendOnce<{ phone: string }>(String(id));

  function lookUp() {
    return send({
      call: () => getQuotePhone({ w_t_b_id, quote_id: id, loading: true }),
      isHarmless: true,
      // Settles a lookup whose answer was lost, without spending another one. It reads the quotes
      // again, with a page size of 1000 so that this one is likely among them; `is_see` 1 shows
      // that the lookup was counted, and the number is taken from there. Otherwise the result is
      // false: no sign that it went through.
      async find() {
        const quotes = await dataOf(getFindDetailList({ page: 1, per_page: 1000, w_t_b_id, quote_sort: 'desc' }));
        const fresh = quotes?.data?.find((one) => one.id === id);
        return fresh?.is_see === 1 && { phone: fresh.user_phone ?? '' };
      },
      onDone: (data) => onLookedUp(data?.phone ?? ''),
    });
  }
  // Tells the buyer what the lookup costs before it is sent. With one of three used, the dialog
  // shows 2 as remaining.
  const askLookUp = () =>
    askUser({
      title: `确认获取「${name}」的联系方式吗？`,
      content: () => (
        <Text style={styles.question}>
          您本次求购可查询<Text style={styles.number}>{lookups}</Text>次意向报价的联系方式，现剩余
          <Text style={styles.number}>{lookups - query_num}</Text>次{'\n'}确认提交吗
        </Text>
      ),
      handleConfirm: lookUp,
    });

  // The chat needs the other user's messaging name, which is asked for at each press. If the
  // request fails or names nobody, no page opens.
  async function chat() {
    const convId = (await succeed(getUserIMInfo({ user_id: quote.user_id })))?.data?.username;
    if (convId) openPage(page, 'ChatView', { convId, chatType: 0 });
  }
  const sendRating = useSendOnce(id);
  function rate() {
    // Score 0 means that no star was pressed yet; the stars themselves start at 1.
    if (!score) return ToastBox.show('请选择评分');
    return sendRating({
      call: () => evaluateQuote({ q_id: id, score, comment, loading: true }),
      lookIn: '求购详情',
      isEdit: true,
      form: { score, comment },
      // The dialog is closed here and by cancelling only, so a rating that did not go through
      // leaves it open with the stars and the comment in place.
      onDone() {
        set({ isRating: false });
        onRated();
      },
    });
  }

  // `is_see` decides between the line with the number and the button to look it up. The button
  // also disappears once `query_num` reaches the limit, while chatting stays possible in either
  // case. In the rating dialog a score of 3 fills the first three stars.
  return (
    <View style={layout.card}>
      <PosterLine poster={quote} name={name}>
        <Text style={textStyles.caption}>{ageText(quote.created_at)}</Text>
      </PosterLine>
      <Tags {...quote} />
      <PhotoGrid urls={photosOf(quote)} largeOf={largePhoto} />
      <View style={layout.spread}>
        <Text style={textStyles.caption}>承诺发货时间：{daysText(quote.expected_delivery_day)}</Text>
        <PriceLine label="报价 " fen={quote.quote_price} />
      </View>
      {quote.is_see === 1 && (
        <FactRow
          label="联系电话"
          value={user_phone}
          icon="copy"
          onPress={() => copyText(user_phone, '已复制到剪贴板')}
        />
      )}
      <View style={layout.buttons}>
        {!quote.is_evaluate && (
          <MainButton isSmall kind="outlined" title="评价" onPress={() => set({ isRating: true })} />
        )}
        {!quote.is_see && query_num < lookups && (
          <MainButton isSmall kind="outlined" title="获取电话" onPress={askLookUp} />
        )}
        <MainButton isSmall title="立即联系" onPress={chat} />
      </View>
      <Dialog
        visible={isRating}
        title={`评价「${name}」的报价`}
        cancelText="取消"
        confirmText="提交"
        bodyStyle={styles.rating}
        onCancel={() => set({ isRating: false })}
        onConfirm={rate}
      >
        <View style={styles.stars}>
          {[1, 2, 3, 4, 5].map((stars) => (
            <Touch key={stars} label={`${stars}分`} hitSlop={scaleSizeW(12)} onPress={() => set({ score: stars })}>
              <Icon name="star" size={56} color={colors.orange} fill={stars <= score ? colors.orange : 'none'} />
            </Touch>
          ))}
        </View>
        <NoteField value={comment} placeholder="说说这次报价（选填）" onChangeText={(text) => set({ comment: text })} />
      </Dialog>
    </View>
  );
}

/**
 * `number` sets only colour and weight, because a nested `Text` takes the rest from the `question`
 * around it.
 */
const styles = StyleSheet.create({
  question: { ...textStyles.label, textAlign: 'center' },
  number: { color: colors.price, fontWeight: 'bold' },
  rating: { alignItems: 'stretch' },
  stars: { flexDirection: 'row', justifyContent: 'center', gap: scaleSizeW(24), marginBottom: scaleSizeW(24) },
});
