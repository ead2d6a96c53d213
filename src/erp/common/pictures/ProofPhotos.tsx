import { useRef } from 'react';
import { View } from 'react-native';
import { PhotoGrid, type PhotoGridProps } from '@/ui/image/PhotoGrid';
import { SelectImageView, type SelectImageViewRef } from './SelectImageView';

/** Small photos at the end of a `FactRow`, which open in the workbench's viewer. */
export function ProofPhotos(props: Pick<PhotoGridProps, 'urls' | 'label' | 'isStill'>) {
  const viewer = useRef<SelectImageViewRef>(null);
  const list = props.urls.map((url) => ({ url }));
  return (
    <View style={{ flexShrink: 1 }}>
      <PhotoGrid
        {...props}
        side={116}
        style={{ justifyContent: 'flex-end' }}
        onPress={(index) => viewer.current?.showPreview(list, index)}
      />
      {!props.isStill && <SelectImageView ref={viewer} />}
    </View>
  );
}
