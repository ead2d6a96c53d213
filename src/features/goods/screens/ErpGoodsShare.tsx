import { useState } from 'react';
import { View } from 'react-native';
import type { ScreenProps } from '@/core/navigation/routes';
import { Chip, chipRow } from '@/ui/form/Chip';
import { dropEntries, usePageKey } from '@/ui/form/entries';
import { ForwardForm } from '@/ui/share/ForwardForm';

/** Puts pictures of a goods item into the album and a text on the clipboard, for a post in the user's moments. */
export default function ErpGoodsShare({ route }: ScreenProps<'ErpGoodsShare'>) {
  const { goods_title, word_description, images = [] } = route.params ?? {};
  const sources = [
    { name: '商品名称', text: goods_title ?? '' },
    { name: '商品描述', text: word_description ?? '' },
  ];
  const [{ word_type, text }, setWords] = useState({ word_type: 0, text: goods_title ?? '' });
  const page = usePageKey();
  const choose = (index: number, words: string) => {
    setWords({ word_type: index, text: words });
    // A text of the goods can be had again.
    dropEntries(page);
  };
  return (
    <ForwardForm
      title="下载图片"
      images={images}
      text={text}
      onChangeText={(next) => setWords({ word_type, text: next })}
      picturesTitle={(count) => `选择下载图片(${count}/${images.length})`}
    >
      <View style={chipRow}>
        {sources.map((source, index) => (
          <Chip
            key={source.name}
            role="radio"
            text={source.name}
            isChosen={index === word_type}
            onPress={() => choose(index, source.text)}
          />
        ))}
      </View>
    </ForwardForm>
  );
}
