const [PNG, RIFF] = [0x89504e47, 0x52494646];
const [VP8, VP8L, VP8X] = [0x56503820, 0x5650384c, 0x56503858];
const JPEG = 0xffd8;

/** How many pixels a PNG, JPEG or WebP file decodes to, by its head: a small file may hold a huge picture. Fails for all others. */
export function pixelsOf(file: ArrayBuffer): number {
  const view = new DataView(file);
  if (view.getUint32(0) === PNG) return view.getUint32(16) * view.getUint32(20);
  if (view.getUint32(0) === RIFF) return pixelsOfWebP(view);
  if (view.getUint16(0) === JPEG) return pixelsOfJpeg(view);
  throw new Error('Not a picture of a known kind');
}

function pixelsOfWebP(view: DataView): number {
  const word = (at: number): number => view.getUint32(at, true);
  switch (view.getUint32(12)) {
    case VP8:
      return (word(26) & 0x3fff) * ((word(26) >> 16) & 0x3fff);
    case VP8L:
      return ((word(21) & 0x3fff) + 1) * (((word(21) >> 14) & 0x3fff) + 1);
    case VP8X:
      return ((word(24) & 0xffffff) + 1) * ((word(26) >>> 8) + 1);
    default:
      throw new Error('Not a picture of a known kind');
  }
}

/** Its segments tell their lengths, and one of those named C0 to CF the size. */
function pixelsOfJpeg(view: DataView): number {
  for (let at = 2; ; at += 2 + view.getUint16(at + 2)) {
    while (view.getUint16(at) === 0xffff) at++;
    const name = view.getUint16(at);
    if (name < 0xffc0 || (name >= 0xffd0 && name <= 0xffda)) throw new Error('A picture without a size');
    const isFrame = name < 0xffd0 && ![0xffc4, 0xffc8, 0xffcc].includes(name);
    if (isFrame) return view.getUint16(at + 5) * view.getUint16(at + 7);
  }
}
