/** Shows the computer's own camera, or the one on the back of a phone, until the signal ends it. */
export async function showCamera(view: HTMLVideoElement, width: number, signal: AbortSignal, isFront = false) {
  const wanted = {
    facingMode: isFront ? 'user' : 'environment',
    width: { ideal: width },
    height: { ideal: (width * 9) / 16 },
  };
  const stream = await navigator.mediaDevices.getUserMedia({ video: wanted });
  const stop = () => {
    for (const track of stream.getTracks()) track.stop();
  };
  if (signal.aborted) return stop();
  signal.addEventListener('abort', stop);
  view.srcObject = stream;
  await view.play();
}
