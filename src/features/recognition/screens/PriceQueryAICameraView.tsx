import type { ScreenProps } from '@/core/navigation/routes';
import { PhotoRecognition } from '../photo/PhotoRecognition';

/** The price check's camera: the user photographs a thing to learn its style and its price. */
export default function PriceQueryAICameraView({ route }: ScreenProps<'PriceQueryAICameraView'>) {
  return <PhotoRecognition resultImage={route.params?.resultImage} cid={route.params?.cid} />;
}
