interface Size {
  width: number;
  height: number;
}

export interface Frame extends Size {
  x: number;
  y: number;
}

/** The part of a picture that lies under a frame, when the picture fills the view about its middle. */
export function partUnder(frame: Frame, view: Size, picture: Size, zoom: number) {
  const scale = Math.max(view.width / picture.width, view.height / picture.height) * zoom;
  const along = (start: number, length: number, shown: number, whole: number) => {
    const at = (place: number) => Math.min(whole, Math.max(0, whole / 2 + (place - shown / 2) / scale));
    return [at(start), at(start + length) - at(start)] as const;
  };
  const [originX, width] = along(frame.x, frame.width, view.width, picture.width);
  const [originY, height] = along(frame.y, frame.height, view.height, picture.height);
  return { originX, originY, width, height };
}
