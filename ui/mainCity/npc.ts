/*
 * Builds a speech bubble that pops up out of its pointer. The 20 pixels of padding under the text
 * are the room for the pointer, and as the pivot is the middle of the lower edge, the tip stays
 * where it is while the bubble grows.
 */
import { column, row, skin, text, view } from '../blocks';

export default {
  /** Its place is the tip of its pointer. */
  组件_气泡: view(
    { pivot: [0.5, 1], anchor: true, moves: { t0: [{ ms: 220, scale: [0.5, 1], ease: 'backOut' }] } },
    column({ pad: [0, 0, 0, 20] }, [
      row({ skin: 'bubble', maxWidth: 430 }, [text('title', 'label', '', { wrap: true, align: 'center' })]),
      skin('', 'bubble.pointer', { pin: { bottom: 0 } }),
    ]),
  ),
};
