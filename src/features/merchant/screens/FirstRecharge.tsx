/*
 * Explains the buyer's bail before the first payment: the sum it takes, what it opens up and the
 * agreement as a web page. The sum comes from the account settings and is used in the warning bar
 * and beside the button. The button leads on to paying, with the type that stands for the buyer's
 * first bail.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { buildSettings } from '@/core/config';
import { replacePage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { getAccountSet } from '@/features/wallet/api';
import { WarningBar } from '@/features/wallet/shared/money';
import { settingOf } from '@/features/wallet/shared/rules';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { MainButton } from '@/ui/MainButton';
import { LoadFailure } from '@/ui/page/LoadFailure';
import { PageFrame } from '@/ui/page/PageFrame';
import { useRecord } from '@/ui/page/useRecord';
import { card } from '@/ui/styles';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors, textStyles } from '@/ui/theme';
import { WebFrame } from '@/ui/web/WebFrame';

/**
 * For the events of the web page that need no reaction here.
 */
const ignore = () => undefined;

/** What the buyer's bail is for, with its agreement. */
export default function FirstRecharge() {
  const page = usePage();
  // Decides between the web page and the failure notice. Retrying sets it back, which mounts a new
  // frame and so loads the address afresh.
  const [hasFailed, setFailed] = useState(false);
  // Undefined until the settings arrive, and also when they lack this entry.
  const fen = settingOf(useRecord({ ask: () => getAccountSet(), isQuiet: true }).data, 'buy_recharge_bond');
  // In yuan, so a setting of 50,000 fen reads 500. The empty text keeps "undefined" or "NaN" out
  // of the sentences while the sum is unknown.
  const maxPrice = fen === undefined ? '' : fen / 100;
  // Paying replaces this page, so the way back from there doesn't pass through the agreement
  // again.
  return (
    <PageFrame title="缴纳保证金">
      <WarningBar
        text={`缴纳Velquor诚信保证金，共同打造高效安全的二奢贸易环境，缴纳${maxPrice}元买家保证金后可开通直播间抢购特权。`}
      />
      <View style={styles.agreement}>
        <SectionTitle title="买家保证金协议" />
        {hasFailed ? (
          <LoadFailure isSmall onRetry={() => setFailed(false)} />
        ) : (
          <WebFrame
            url={`${buildSettings.websiteUrl}accountBail.html`}
            onFail={() => setFailed(true)}
            onPage={ignore}
            onMessage={ignore}
            onOpen={ignore}
          />
        )}
      </View>
      <BottomBar style={styles.bar}>
        <Text style={styles.price}>¥ {maxPrice}/年</Text>
        <MainButton
          title="去缴纳"
          style={styles.button}
          onPress={() => replacePage(page, 'Recharge', { type: 'first' })}
        />
      </BottomBar>
    </PageFrame>
  );
}

/**
 * The agreement takes the height that the warning and the bar leave over; the web page inside has
 * no height of its own to go by.
 */
const styles = StyleSheet.create({
  agreement: { ...card, flex: 1, marginBottom: scaleSizeW(24) },
  bar: { flexDirection: 'row', alignItems: 'center' },
  price: { ...textStyles.title, flex: 1, color: colors.price, fontSize: scaleSizeW(40) },
  button: { width: scaleSizeW(280) },
});
