import { StyleSheet, Text } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { isANDROID } from '@/host/platform';
import { Icon } from '@/ui/Icon';
import { DraggableGrid } from '@/ui/picker/DraggableGrid';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';
import type { GoodsPicture } from '../types';
import { AddTile, PictureTile } from './PictureTiles';

interface PictureGridProps {
  pictures: GoodsPicture[];
  maxLength: number;
  onChange: (pictures: GoodsPicture[]) => void;
  onAdd: () => void;
  onEdit: (picture: GoodsPicture) => void;
  /** Left out where nothing can be recognised. */
  onRecognise?: () => void;
}

const upload = { img: '', key: 'upload', disabledReSorted: true };

/** The pictures of a goods item; on an iPhone they can be dragged into another order. */
export function PictureGrid({ pictures, maxLength, onChange, onAdd, onEdit, onRecognise }: PictureGridProps) {
  const items = pictures.map((picture) => ({ ...picture, disabledReSorted: isANDROID() }));
  return (
    <DraggableGrid
      numColumns={4}
      width={scaleSizeW(672)}
      data={pictures.length < maxLength ? [...items, upload] : items}
      onDragRelease={(order) =>
        onChange(order.filter(({ key }) => key !== upload.key).map(({ img, key }) => ({ img, key })))
      }
      renderItem={({ img, key }, place) =>
        key === upload.key ? (
          <AddTile label="添加商品图片" onPress={onAdd} />
        ) : (
          <PictureTile
            url={img}
            label={`商品图片${place + 1}`}
            onPress={() => onEdit({ img, key })}
            onRemove={() => onChange(pictures.filter((picture) => picture.key !== key))}
          >
            {place === 0 && onRecognise && (
              <Touch hitSlop={scaleSizeW(14)} style={styles.recognise} onPress={onRecognise}>
                <Icon name="sparkles" size={24} color={colors.inverse} />
                <Text style={styles.text}>AI识款</Text>
              </Touch>
            )}
          </PictureTile>
        )
      }
    />
  );
}

const styles = StyleSheet.create({
  recognise: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    height: scaleSizeW(48),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: scaleSizeW(6),
    borderBottomLeftRadius: scaleSizeW(12),
    borderBottomRightRadius: scaleSizeW(12),
    backgroundColor: colors.accent,
  },
  text: { color: colors.inverse, fontSize: scaleSizeW(24) },
});
