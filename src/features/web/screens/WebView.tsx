/*
 * Opens the address in the route's params in a web view and puts around it a header with the share
 * buttons that fit. The address is first brought to the form that is loaded, `start`; from then on
 * the web view reports its current `address` and title, which decide the title and some of the
 * buttons, while others stay with `start`. Messages of the page go to `obey`, and both the
 * header's way back and the back key first try a step inside the page.
 */
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { beginLogPageView, endLogPageView } from '@/core/analytics';
import { buildSettings } from '@/core/config';
import { decodeAddress, isOwnPage, isWebAddress, urlIdentify } from '@/core/links';
import { onBackKey } from '@/core/navigation/backKey';
import { frontPage, goBack, openPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { isANDROID, scaleSizeW } from '@/core/screen';
import { CanLocal } from '@/ui/gates/CanLocal';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { PageFrame } from '@/ui/page/PageFrame';
import { hasAction, hasActionH } from '@/ui/share/cards';
import { WebViewBase, type WebViewHandle } from '@/ui/web/WebViewBase';
import { CardShare } from '../components/CardShare';
import { LinkShare } from '../components/LinkShare';
import { PosterShare } from '../components/PosterShare';
import { RankingShare } from '../components/RankingShare';
import type { WebViewParams } from '../routes';
import { canShareLink, hidesTitle, invitationIn, isRanking } from '../rules';
import { useCourseLogin } from '../shared/useCourseLogin';
import { usePageMessages } from '../usePageMessages';
import { postInvite, usePerson } from '../usePerson';

/** Pages whose readers are counted. */
const pageViews = new Map([
  [buildSettings.dictionaryPage, '鉴定字典首页'],
  [buildSettings.careCasesPage, '养护经典案例首页'],
]);

/** A page of the H5 site, of the course platform or of anybody, with the ways to share it. */
export default function WebView({ route }: ScreenProps<'WebView'>) {
  const { url = '', isExact, image, invite_code }: Partial<WebViewParams> = route.params ?? {};
  const given = isExact ? url : decodeAddress(url);
  // An exact address skips both steps; another is decoded, and on Android it also passes through
  // `urlIdentify`.
  const start = isANDROID() && !isExact ? urlIdentify(given) : given;
  const view = useRef<WebViewHandle>(null);
  const isPageShow = useIsFocused();
  // On a foreign start page the code is withheld, so `usePerson` posts no invitation for it.
  const person = usePerson(isOwnPage(start) ? invite_code : undefined);
  const { obey, reportStudy, overlay } = usePageMessages(view);
  const [address, setAddress] = useState('');
  const [ownTitle, setOwnTitle] = useState('');
  // Until the web view has reported, `address` is empty and `start` decides; a move from the
  // ranking to a lesson then brings the lesson's own title.
  const title = isRanking(address || start) ? '荣誉榜单' : ownTitle;
  const login = useCourseLogin();

  useEffect(() => {
    const code = invitationIn(url);
    if (code) postInvite({ invite_code: code });
  }, [url]);

  /** One step back inside the page; false when the page has none. */
  const stepBack = () => {
    if (!view.current?.goBack()) return false;
    reportStudy();
    return true;
  };
  const leave = () => {
    if (!stepBack()) goBack();
    reportStudy();
  };

  // The key handler is registered once, so the effect event is what lets it see the current focus
  // and the latest `stepBack`; a screen without focus answers false and takes no step.
  const onBack = useEffectEvent(() => isPageShow && stepBack());
  useEffect(() => onBackKey(() => onBack()), []);

  useEffect(() => {
    // The cleanup closes the count when the screen loses focus, closes or changes address, so
    // begin and end stay paired under one name.
    const name = pageViews.get(url);
    if (!name || !isPageShow) return;
    beginLogPageView(name);
    return () => endLogPageView(name);
  }, [url, isPageShow]);

  const shown = { address, title, start, person };
  const hasPoster = hasAction(start, title)?.flag;
  const buttons = (
    <View style={styles.buttons}>
      {canShareLink(address, start) && <LinkShare {...shown} />}
      {hasPoster && <PosterShare key={start} start={start} title={title} bannerImage={image} />}
      {hasActionH(address, title)?.flag && <CardShare {...shown} />}
      {isRanking(start) && <RankingShare url={start} />}
    </View>
  );
  // `loadUrl` opens another screen with nothing but the address, so this screen's `invite_code`,
  // `image` and `isExact` don't pass on to it.
  return (
    <PageFrame
      hasKeyboard={isANDROID()}
      title={hidesTitle(address) ? '' : title}
      topItemStyle={hasPoster && styles.narrow}
      goBack={leave}
      rightView={buttons}
    >
      {isWebAddress(start) ? (
        <WebViewBase
          ref={view}
          url={start}
          {...login}
          onTitleChangeAction={setOwnTitle}
          onUrlChangeAction={setAddress}
          htmlMessage={obey}
          loadUrl={(next) => openPage(frontPage(), 'WebView', { url: urlIdentify(next) })}
        />
      ) : (
        <EmptyUi3 url="globe" msg="无法打开此网页" />
      )}
      <CanLocal />
      {overlay}
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row' },
  // The title of a header with two buttons.
  narrow: { width: scaleSizeW(370) },
});
