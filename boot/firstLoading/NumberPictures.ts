/*
 * Draws a number as pictures of digits with a percent sign, in four fixed slots. A value set while
 * the atlas is still loading is only kept, and drawn when the load ends. From then on each new
 * value is drawn at once, until the sprite is destroyed.
 */
import { loader, Sprite } from '../../src/engine';
import type { NumberText } from '../../src/framework/boot';

const ATLAS = 'loading/loading_num.atlas';
const pictureOf = (sign: number | '%'): string => `loading/img_word_${sign}.png`;

const SCALE = 0.9;
/** Left edges of hundreds, tens, ones and percent sign, and of the tens where they are a slim 1. */
const PLACES = [-45, -25, -2, 20];
const SLIM_TENS = -20;
/** So that the digits stand above the bar. */
const TOP = -22;

export class NumberPictures implements NumberText {
  readonly sprite = new Sprite().setScale(SCALE);
  value = 0;
  private readonly slots = PLACES.map((x) => {
    const slot = this.sprite.addChild(new Sprite());
    slot.position.set(x, TOP);
    return slot;
  });
  private loaded = false;

  constructor() {
    void loader.load(ATLAS).then(() => {
      // The sprite may have been destroyed during the load; its slots must not be drawn on then.
      this.loaded = !!loader.get(ATLAS) && !this.sprite.destroyed;
      if (!this.loaded) return;
      this.slots[3]!.drawPicture(pictureOf('%'));
      this.draw();
    });
  }

  setText(value: number): void {
    this.value = value;
    if (this.loaded) this.draw();
  }

  destroy(): void {
    this.loaded = false;
    this.sprite.destroy({ children: true });
  }

  private draw(): void {
    for (const [i, unit] of [100, 10, 1].entries()) {
      const digit = Math.floor(this.value / unit) % 10;
      // Leaves out leading zeros, but the ones are drawn even for 0. For 7 only the ones show, for
      // 25.7 the digits 2 and 5, for 100 all three.
      if (unit > 1 && this.value < unit) this.slots[i]!.clearDrawing();
      else this.slots[i]!.drawPicture(pictureOf(digit));
      if (unit === 10) this.slots[i]!.x = digit === 1 ? SLIM_TENS : PLACES[i]!;
    }
  }
}
