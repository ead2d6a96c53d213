/*
 * Gives a bought content to a friend by phone number. The goods come with the route params and
 * aren't fetched; without them the page shows only an empty view. `give` checks the number and
 * hands the request to `useSendOnce`, and once that is done the page announces the gift and
 * closes.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { emit } from '@/core/emitter';
import { checkInputNumber } from '@/core/format/input';
import { closePage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { getContentType } from '@/features/school/shared/content';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { FormBody } from '@/ui/form/FormBody';
import { FormCard } from '@/ui/form/FormCard';
import { TextRow } from '@/ui/form/FormRow';
import { EmptyUi2 } from '@/ui/list/EmptyUi';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { textStyles } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';
import { giveContent } from '../api';
import { CourseGoods } from '../CourseGoods';

/** Gives a bought content to a friend, who is named by the phone number. */
export default function GivePage({ route }: ScreenProps<'GivePage'>) {
  const goods = route.params?.item?.goods;
  const page = usePage();
  const [phone, setPhone] = useState('');
  // Tied to the id of the goods. The hook runs before the check for missing goods, so the id may
  // be undefined here.
  const send = useSendOnce(goods?.id);

  // Takes the id as a parameter because `goods` may be undefined in this scope; the button that
  // calls it is drawn only when goods exist. A number must have eleven digits and start with 1, so
  // ten digits end with the toast and nothing is sent.
  function give(goods_id: number) {
    if (!/^1\d{10}$/.test(phone)) return ToastBox.show('请输入正确的手机号');
    return send({
      // Passed as a function, so that the request starts when `send` calls it and not while these
      // options are built.
      call: () => giveContent({ goods_id, phone, loading: true }),
      lookIn: '我的订阅',
      successToast: '赠送成功',
      // The event goes out before the page closes, so that listeners elsewhere learn of the gift.
      onDone() {
        emit('contentGiven');
        closePage(page);
      },
    });
  }

  // This return has to stay below the hooks, as React needs the same hooks in the same order on
  // each render.
  if (!goods) return <PageFrame title="赠送内容">{EmptyUi2('gift', '暂无可赠送的内容')}</PageFrame>;
  return (
    <PageFrame title="赠送内容" isForm>
      <FormBody>
        <FormCard>
          <View style={styles.goods}>
            <CourseGoods image={goods.cover_img_url} kind={getContentType(goods.type)} name={goods.name} />
          </View>
        </FormCard>
        <FormCard>
          <TextRow
            label="好友手机号"
            placeholder="请输入好友的手机号"
            keyboardType="number-pad"
            maxLength={11}
            clean={checkInputNumber}
            value={phone}
            onChangeText={setPhone}
          />
        </FormCard>
        <Text style={styles.note}>好友可在「我的订阅」中学习，您自己的订阅不受影响。赠送后无法撤回。</Text>
      </FormBody>
      <BottomBar>
        <MainButton title="确认赠送" onPress={() => give(goods.id)} />
      </BottomBar>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  goods: { paddingVertical: scaleSizeW(28) },
  note: { ...textStyles.caption, marginHorizontal: scaleSizeW(40), lineHeight: scaleSizeW(38) },
});
