/*
 * Shows one web page whose address comes with the route, and follows its title and address as the
 * user moves on inside it. The title goes into the header and the share card. The header's back
 * action goes through the page's history first, by way of `useSteppingBack`. On Android the
 * address is passed through `urlIdentify` for loading, while sharing starts from the plain one.
 */
import { useState } from 'react';
import { decodeAddress, urlIdentify } from '@/core/links';
import type { ScreenProps } from '@/core/navigation/routes';
import { isANDROID, isIOS } from '@/core/screen';
import { shareCoursePage } from '@/features/web/shared/coursePage';
import { ShareButton } from '@/features/web/shared/ShareButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { copyLink } from '@/ui/share/link';
import { ShareDialog } from '@/ui/share/ShareDialog';
import { CoursePage, useSteppingBack } from '../entries/CoursePage';

/** A page of the school's site or of the course platform, to read and to share. */
export default function HandBook({ route }: ScreenProps<'HandBook'>) {
  // A route without an address gives an empty string here, and then no card is shared.
  const given = decodeAddress(route.params?.url ?? '');
  const { view, back, hasSteppedBack } = useSteppingBack();
  const [title, setTitle] = useState('');
  const [currentUrl, setCurrentUrl] = useState('');
  const [shareObj, setShareObj] = useState({ visible: false });

  const shareWithIndex = (position: number) => {
    // On an iPhone, who has gone back inside the view shares the page that shows.
    const address = isIOS() && hasSteppedBack ? currentUrl : given;
    if (position === 2) copyLink(currentUrl);
    else if (address) shareCoursePage({ address, title, scene: position });
  };

  return (
    <PageFrame
      hasKeyboard={isANDROID()}
      title={title}
      goBack={back}
      rightView={<ShareButton onPress={() => setShareObj({ visible: true })} />}
    >
      <CoursePage
        ref={view}
        url={isANDROID() ? urlIdentify(given) : given}
        onTitleChangeAction={setTitle}
        onUrlChangeAction={setCurrentUrl}
      />
      <ShareDialog obj={shareObj} update={setShareObj} notincludeentries={[2]} shareWithIndex={shareWithIndex} />
    </PageFrame>
  );
}
