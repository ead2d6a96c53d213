import { domPage } from '@test/phone/domPage';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { Text } from 'react-native';
import { Input } from '@/ui/form/Input';
import type { EditorPageProps } from '../EditorPage';

/** Tests type the HTML itself, and what is inserted goes to its end. */
export default domPage(function EditorPage({ html, commands, onChange, onLink }: EditorPageProps) {
  const [text, setText] = useState(html);
  const carriedOut = useRef(commands?.length ?? 0);
  const write = (changed: string) => {
    setText(changed);
    onChange(changed);
  };
  const carryOut = useEffectEvent(() => {
    const fresh = commands?.slice(carriedOut.current) ?? [];
    carriedOut.current += fresh.length;
    if (fresh.length > 0) write(text + fresh.map((command) => ('html' in command ? command.html : '')).join(''));
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each command is carried out.
  useEffect(() => carryOut(), [commands]);
  const links = commands ? [] : [...text.matchAll(/<a href="([^"]+)">([^<]+)/g)];
  return (
    <>
      <Input placeholder="笔记正文" editable={Boolean(commands)} value={text} onChangeText={write} />
      {links.map(([link, url = '', title]) => (
        <Text key={link} onPress={() => onLink(url.replaceAll('&amp;', '&'))}>
          {title}
        </Text>
      ))}
    </>
  );
});
