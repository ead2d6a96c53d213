import { type Ref, useDeferredValue, useImperativeHandle, useRef, useState } from 'react';
import { SessionStore } from '@/core/account/session';
import { eventWithUidAid, eventWithUserId } from '@/core/analytics';
import { buildSettings } from '@/core/config';
import { verifyGate } from '@/core/gates';
import { isWebAddress, openLink } from '@/core/links';
import { openPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { StorageUtil } from '@/core/storage';
import { OnceTap } from '@/core/tap';
import { useSignal } from '@/core/useSignal';
import { ServiceDialog } from '@/features/chat/shared/ServiceDialog';
import { countCommunityMessages } from '@/features/chat/shared/unread';
import { CategoryModal, type CategoryModalRef } from '@/features/itemForm/shared/CategoryModal';
import { isANDROID } from '@/host/platform';
import { saveShowNotifyAlert } from '@/ui/push/notifyPermission';
import { PushPriviledgeView, usePushPrompt } from '@/ui/push/PushPrompt';
import { HomeFeedList } from './feed/HomeFeedList';
import type { HomeFeedTab } from './feed/useFeed';
import { HomeBar } from './header/HomeBar';
import { HomeHeader } from './header/HomeHeader';
import { useHeader } from './header/useHeader';
import { Offers, type OffersHandle } from './start/Offers';
import { PriceCardDialog } from './start/PriceCardDialog';
import type { BannerItem } from './types';
import { canJumpWithoutIdentify } from './useNotifications';

export interface HomePageHandle {
  refresh: () => void;
}

interface HomePageProps {
  ref?: Ref<HomePageHandle>;
  /** Called before a screen opens that changes nothing on the home, which then isn't loaded anew on the return. */
  changeTemp: () => void;
  /** The first rows are drawn: what they don't need may load now. */
  isIdle: boolean;
}

const pricesTab = 4;
const priceCardKey = 'priceCardShown';

/** What the home tab shows: banners, entries and the shop's month over the feed, and what pops up. */
export function HomePage({ ref, changeTemp, isIdle }: HomePageProps) {
  const page = usePage();
  const [tab, setTab] = useState<HomeFeedTab>(1);
  const [showService, setShowService] = useState(false);
  /** The banner whose page opens once the prompt for notifications is gone. */
  const [heldBanner, setHeldBanner] = useState<BannerItem>();
  const categoryModal = useRef<CategoryModalRef>(null);
  const header = useHeader(isIdle);
  const offers = useRef<OffersHandle>(null);
  const [showPriceCard, setShowPriceCard] = useState(false);
  const pushPrompt = usePushPrompt();
  // Closed windows are drawn after the first rows.
  const hasWindows = useDeferredValue(true, false);

  const refresh = () => {
    header.refresh();
    offers.current?.checkUserNew();
    countCommunityMessages();
  };
  useImperativeHandle(ref, () => ({ refresh }));
  // Whoever comes back at once is faster than the read marks.
  useSignal('communityMessagesRead', countCommunityMessages);

  const passGate = () => verifyGate(page, { real: '主账号未实名！', ask: 'dialog' });

  function open(target?: string, params?: object, image?: string) {
    if (target !== 'NewRights') return openLink(page, target, params, { image });
    openPage(page, target, { callBack: (isTaken: boolean) => isTaken && header.banners.reload() });
  }

  async function aboutVelquor(banner: BannerItem) {
    const { id, url, extra, image } = banner;
    if (!url) return;
    eventWithUserId('HomeEntry.Banner');
    eventWithUidAid('HomeBanner.Click', id);
    if (isWebAddress(url) && pushPrompt.isDue) setHeldBanner(banner);
    else if (canJumpWithoutIdentify(url) || (await passGate())) open(url, extra ?? undefined, image);
  }

  function dismissAction() {
    saveShowNotifyAlert();
    pushPrompt.close();
    setHeldBanner(undefined);
    setTimeout(() => open(heldBanner?.url, undefined, heldBanner?.image), isANDROID() ? 100 : 0);
  }

  /** Who is no member is offered the membership at the first look at the prices, and not again. Staff can't join. */
  async function onTabChange(chosen: HomeFeedTab) {
    setTab(chosen);
    if (chosen !== pricesTab || header.isMember !== false || (await StorageUtil.get(priceCardKey))) return;
    if (!(await SessionStore.isBoss())) return;
    setShowPriceCard(true);
    await StorageUtil.save(priceCardKey, true);
  }

  const goExample = async () => (await passGate()) && open(buildSettings.dictionaryPage);

  return (
    <>
      <HomeBar rooms={header.rooms} onService={() => setShowService(true)} />
      <HomeFeedList
        current_tab={tab}
        drawsAhead={isIdle}
        changeTemp={changeTemp}
        onRefresh={() => {
          refresh();
          header.refreshOffers();
        }}
        header={
          <HomeHeader
            data={header}
            current_tab={tab}
            onTabChange={onTabChange}
            changeTemp={changeTemp}
            onTapBanner={(banner) => OnceTap(() => aboutVelquor(banner))}
            onTapValution={() => categoryModal.current?.setVisible(true)}
            onTapExample={() => OnceTap(goExample)}
          />
        }
      />
      {isIdle && <Offers ref={offers} open={open} />}
      {hasWindows && (
        <>
          <CategoryModal ref={categoryModal} navigation={page.props.navigation} />
          <ServiceDialog visible={showService} onClose={() => setShowService(false)} />
          <PriceCardDialog
            visible={showPriceCard}
            handleClose={() => setShowPriceCard(false)}
            handleConfirm={() => {
              setShowPriceCard(false);
              open('OpenVip');
            }}
          />
          {heldBanner && <PushPriviledgeView dismissAction={dismissAction} />}
        </>
      )}
    </>
  );
}
