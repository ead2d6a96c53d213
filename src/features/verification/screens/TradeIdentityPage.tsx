/*
 * Sends an application as a peer in one of two ways. The chosen way selects the texts from `ways`
 * and goes out as `type`, together with a phone number that is fetched at the moment of sending.
 * Way 1 then goes on to the state of the application, way 2 to the code from the reply.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { eventWithUserId } from '@/core/analytics';
import { mineInfoAction } from '@/core/api';
import { useBusy } from '@/core/lock';
import { swapPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { Chip } from '@/ui/form/Chip';
import { Load } from '@/ui/page/Load';
import { layout } from '@/ui/page/layout';
import { PageFrame } from '@/ui/page/PageFrame';
import { useRecord } from '@/ui/page/useRecord';
import { colors, textStyles } from '@/ui/theme';
import { getIdentifyBasicUser, tradeIdentify } from '../api';
import { BottomButton } from '../form/BottomButton';
import { Body, Section } from '../form/layout';
import { look } from '../form/styles';

/**
 * The keys are the values sent as `type`, so they must stay in step with what the server
 * understands.
 */
const ways = {
  1: {
    answer: '是',
    title: '申请必看',
    text: '客服将添加您为微信好友，并查看您朋友圈近期的贸易信息。请确认可以通过手机号搜索到您，且朋友圈已开放。',
  },
  2: {
    answer: '否',
    title: '选择“否”注意事项',
    text: '提交后您将获得一个专属验证码。请扫码添加客服微信并发送验证码，客服将查看您朋友圈近期的贸易信息。',
  },
};

/** Applies as a peer: the staff add the user by phone number, or the user sends them a code. */
export default function TradeIdentityPage() {
  const page = usePage();
  // For display only, since `apply` asks for the number anew. Until the record is there, the texts
  // show an empty number and the form works all the same.
  const phone = useRecord({ ask: () => getIdentifyBasicUser({}), isQuiet: true }).data?.phone ?? '';
  const [select, setSelect] = useState<1 | 2>(1);
  const [isSending, submit] = useBusy();

  // Both requests run inside one `submit`, so the spinner covers them together.
  const apply = () =>
    submit(async () => {
      await eventWithUserId('Authentification.PeersAuthen');
      const mine = await succeed(mineInfoAction());
      // When the first request brings nothing, `&&` skips the second, and the check below leaves
      // the user on the form with the choice kept.
      const reply = mine && (await succeed(tradeIdentify({ account: mine.data?.phone, type: select })));
      if (!reply) return;
      // The code is handed over as a param because the next page does not load it.
      if (select === 2) return swapPage(page, 'TradeWxIdentityPage', { code: reply.data?.code });
      eventWithUserId('Authentification.PeersAuthen.Success');
      swapPage(page, 'TradeIdentifyStatuePage');
    });

  return (
    <PageFrame title="同行认证">
      <Body>
        <Section title={ways[select].title}>
          <Text style={look.text}>{ways[select].text}</Text>
          <Text style={styles.strong}>使用贸易微信绑定的手机号注册登陆VelquorAPP</Text>
        </Section>
        <Section>
          <Text style={look.text}>
            是否可通过<Text style={textStyles.title}>{phone}</Text>添加您的微信？
          </Text>
          <View style={layout.row}>
            {([1, 2] as const).map((way) => (
              <Chip
                key={way}
                role="radio"
                text={ways[way].answer}
                isChosen={select === way}
                style={look.wide}
                onPress={() => setSelect(way)}
              />
            ))}
          </View>
          {select === 1 && (
            <Text style={look.text}>
              申请后Velquor客服将通过手机号「{phone}」添加您的微信，请您注意辨别并通过好友申请
            </Text>
          )}
        </Section>
      </Body>
      <BottomButton title="我已满足条件，提交申请" onPress={apply} />
      {isSending && <Load />}
    </PageFrame>
  );
}

const styles = StyleSheet.create({ strong: { ...look.text, color: colors.text, fontWeight: 'bold' } });
