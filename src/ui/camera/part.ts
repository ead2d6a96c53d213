interface Size {
  width: number;
  height: number;
}

export interface Frame extends Size {
  x: number;
  y: number;
}

interface Part extends Size {
  originX: number;
  originY: number;
}

/** Who holds the phone on its side gets a photo that stands upright, across the view. */
export const isAcross = (view: Size, photo: Size) => (view.width - view.height) * (photo.width - photo.height) < 0;

/** The part of a picture that lies under a frame, when the picture fills the view about its middle. */
export function partUnder(frame: Frame, view: Size, picture: Size, zoom: number): Part {
  if (isAcross(view, picture)) {
    // Android doesn't tell to which side it was turned: the part holds both places where the frame may have been.
    const x = Math.min(frame.x, view.width - frame.x - frame.width);
    const y = Math.min(frame.y, view.height - frame.y - frame.height);
    const turned = { x: y, y: x, width: view.height - 2 * y, height: view.width - 2 * x };
    return partUnder(turned, { width: view.height, height: view.width }, picture, zoom);
  }
  const scale = Math.max(view.width / picture.width, view.height / picture.height) * zoom;
  const along = (start: number, length: number, shown: number, whole: number) => {
    const at = (place: number) => Math.min(whole, Math.max(0, whole / 2 + (place - shown / 2) / scale));
    return [at(start), at(start + length) - at(start)] as const;
  };
  const [originX, width] = along(frame.x, frame.width, view.width, picture.width);
  const [originY, height] = along(frame.y, frame.height, view.height, picture.height);
  return { originX, originY, width, height };
}
