import { Suspense } from 'react';
import { StyleSheet, View } from 'react-native';
import { dealPreUrl } from '@/core/format/text';
import { withoutInvitation } from '@/core/links/addresses';
import { openLink } from '@/core/links/openLink';
import { lazy } from '@/core/navigation/lazy';
import { usePage } from '@/core/navigation/usePage';
import { usePreview } from '@/ui/image/usePreview';
import { Boundary } from '@/ui/page/Boundary';
import { colors } from '@/ui/theme';
import { playVideo } from '@/ui/video/playVideo';
import { useRevival } from '@/ui/web/useRevival';
import type { Command } from './EditorPage';
import { isNoteAddress, isVideoAddress, picturesIn } from './html';

const EditorPage = lazy(() => import('./EditorPage'));

const contentStyle = {
  backgroundColor: '#fff',
  color: '#000033',
  caretColor: 'red',
  placeholderColor: '#a9a9a9',
  contentCSSText: 'font-size: 16px; min-height: 200px;',
};

interface NoteBodyProps {
  html: string;
  /** Left out, the note can only be read; its pictures and links then open. */
  commands?: Command[];
  onChange?: (html: string) => void;
}

/** The rich text of a note, filling the free height. */
export function NoteBody({ html, commands, onChange }: NoteBodyProps) {
  const page = usePage();
  const { showPreview, overlay } = usePreview();
  // Reloaded, the page would have the text that it began with.
  const { copy, ends } = useRevival();

  async function onPicture(url: string) {
    const urls = picturesIn(html);
    showPreview(urls.map(dealPreUrl), Math.max(0, urls.indexOf(url)));
  }

  async function onLink(url: string) {
    if (isVideoAddress(url)) playVideo(url);
    else if (isNoteAddress(url)) openLink(page, withoutInvitation(url), undefined, { foreign: 'browser' });
  }

  return (
    <View style={styles.body}>
      <Boundary>
        <Suspense>
          <EditorPage
            key={copy}
            dom={ends}
            html={html}
            commands={commands}
            contentStyle={contentStyle}
            onChange={async (changed) => onChange?.(changed)}
            onPicture={onPicture}
            onLink={onLink}
          />
        </Suspense>
      </Boundary>
      {overlay}
    </View>
  );
}

const styles = StyleSheet.create({ body: { flex: 1, overflow: 'hidden', backgroundColor: colors.card } });
