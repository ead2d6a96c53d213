'use dom';

import type { DOMProps } from 'expo/dom';
import { useEffect, useEffectEvent, useRef } from 'react';
import Squire from 'squire-rte';
import { cleanNote } from './html';

export type Format = 'bold' | 'italic' | 'underline' | 'list' | 'undo';
/**
 * The presence of format tells the two kinds apart. With hasOwnLine the HTML gets a line to
 * itself, otherwise it goes in at the caret.
 */
export type Command = { format: Format } | { html: string; hasOwnLine?: boolean };

export interface EditorPageProps {
  /** Read once, at the start. */
  html: string;
  /** Only grows; each new entry is carried out at the caret. Left out, the note can only be read. */
  commands?: Command[];
  /**
   * These values are pasted into the style text as they stand. contentCSSText must be whole
   * declarations; it comes last in its rule and so can override the ones before it.
   */
  contentStyle: {
    backgroundColor: string;
    color: string;
    caretColor: string;
    placeholderColor: string;
    contentCSSText: string;
  };
  /**
   * The callbacks return promises because a function prop of an Expo DOM component is called
   * across the web view's boundary.
   */
  onChange: (html: string) => Promise<void>;
  onPicture: (url: string) => Promise<void>;
  onLink: (url: string) => Promise<void>;
  dom?: DOMProps;
}

/**
 * All but undo are toggles: a format already present at the selection is removed, otherwise it is
 * applied.
 */
const formats: Record<Format, (editor: Squire) => unknown> = {
  bold: (editor) => (editor.hasFormat('B') ? editor.removeBold() : editor.bold()),
  italic: (editor) => (editor.hasFormat('I') ? editor.removeItalic() : editor.italic()),
  underline: (editor) => (editor.hasFormat('U') ? editor.removeUnderline() : editor.underline()),
  list: (editor) => (editor.hasFormat('UL') ? editor.removeList() : editor.makeUnorderedList()),
  undo: (editor) => editor.undo(),
};

/**
 * Both the read-only view and Squire's own sanitizing step come through here, so a change to
 * cleanNote affects both. The template keeps the parsed nodes in an inert document until
 * importNode copies them into the page's.
 */
function cleanFragment(html: string) {
  const template = document.createElement('template');
  template.innerHTML = cleanNote(html);
  return document.importNode(template.content, true);
}

/** Left alone, the editor would join a picture to the words before the caret. */
function insertOnOwnLine(editor: Squire, html: string) {
  // The caret usually sits in a text node, which has no closest, so the search starts from its
  // parent element.
  const { startContainer: at } = editor.getSelection();
  const line = (at instanceof Element ? at : at.parentElement)?.closest('div, li, p');
  // A line that already holds text or a picture is split first; an empty one is used as it is,
  // which avoids a blank line above. The split after the insertion gives the caret a fresh line.
  if (line?.textContent || line?.querySelector('img')) editor.splitBlock(false);
  editor.insertHTML(html).splitBlock(false);
}

/** The page inside the editor's web view; in a browser a part of the app's own page. */
export default function EditorPage({ html, commands, contentStyle, onChange, onPicture, onLink }: EditorPageProps) {
  const box = useRef<HTMLDivElement>(null);
  const editor = useRef<Squire>(undefined);
  // A count, not a list. Commands present at the first render are taken as done: with 3 at the
  // start, the fourth is the first to run.
  const carriedOut = useRef(commands?.length ?? 0);

  // Effect events see the latest props, so the mount effect can run once without rebuilding the
  // editor or calling outdated callbacks.
  const tellChange = useEffectEvent(onChange);
  const onClick = useEffectEvent((event: MouseEvent) => {
    const target = event.target as HTMLElement;
    const link = target.closest('a');
    // Prevented in both modes, or the web view would leave the note for the link's target.
    if (link) event.preventDefault();
    if (commands) return;
    // The link is tested first, so a picture inside a link opens the link.
    if (link) onLink(link.href);
    else if (target.tagName === 'IMG') onPicture(target.getAttribute('src') ?? '');
  });
  const fill = useEffectEvent((root: HTMLElement) => {
    // Reading needs no Squire. editor.current then stays undefined, and the command effect returns
    // at once.
    if (!commands) return root.replaceChildren(cleanFragment(html));
    const squire = new Squire(root, { sanitizeToDOMFragment: cleanFragment });
    squire.setHTML(html).moveCursorToEnd();
    squire.addEventListener('input', () => tellChange(squire.getHTML()));
    editor.current = squire;
  });

  useEffect(() => {
    const root = box.current;
    if (!root) return;
    // Removal needs the very function that was added, and an effect event has no stable identity,
    // hence this wrapper.
    const listener = (event: MouseEvent) => onClick(event);
    fill(root);
    root.addEventListener('click', listener);
    return () => {
      root.removeEventListener('click', listener);
      editor.current?.destroy();
    };
  }, []);

  // Declared after the mount effect, so the editor exists by the first run. It runs again only for
  // a new array; pushing onto the old one would go unnoticed.
  useEffect(() => {
    const squire = editor.current;
    if (!squire || !commands) return;
    // With 3 carried out and 5 given, the last two run, in order.
    for (const command of commands.slice(carriedOut.current)) {
      if ('format' in command) formats[command.format](squire);
      else if (command.hasOwnLine) insertOnOwnLine(squire, command.html);
      else squire.insertHTML(command.html);
    }
    carriedOut.current = commands.length;
  }, [commands]);

  const { backgroundColor, color, caretColor, placeholderColor, contentCSSText } = contentStyle;
  const css = `
    .note { position: absolute; inset: 0; overflow-y: auto; padding: 12px 16px; outline: none; overflow-wrap: anywhere;
      font-family: system-ui, sans-serif; line-height: 1.7; background: ${backgroundColor}; color: ${color};
      caret-color: ${caretColor}; ${contentCSSText} }
    .note img { max-width: 100%; vertical-align: bottom; }
    .note a { color: #028bfe; }
    .note[contenteditable]:not(:focus).blank::before { content: '写下你的学习心得…'; position: absolute; color: ${placeholderColor}; }
  `;
  // The box gets no children from React, because its content belongs to fill and to Squire.
  return (
    <>
      <style>{css}</style>
      <div
        ref={box}
        className={html ? 'note' : 'note blank'}
        {...(commands && { role: 'textbox', 'aria-multiline': true, 'aria-label': '笔记正文' })}
      />
    </>
  );
}
