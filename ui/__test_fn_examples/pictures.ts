/*
 * Shows pictures in their forms: stretched skins, tinted, turned and partly filled icons, drawn
 * rectangles, loaders, clips and a mask. Most examples repeat one picture with a single option
 * changed, so that the difference can be seen side by side. The loaders take an icon, a file or
 * the address of a component alike, and one of them shows "cell", which lists.ts adds to the same
 * package.
 */
import { clip, column, frames, icon, loader, picture, rectangle, row, skin, tapArea, text, view } from '../blocks';
import { example, sheet } from './sheet';

/**
 * The clips in "loaders" play "hit" by its address, so its key can't change alone. The three
 * loaders of 100 by 70 differ only in how they fit the same card. In "mask" the view names the
 * piece "shape", which is pinned to all edges like the picture, so both cover the same 200 by 200.
 */
export default {
  hit: frames('effect-hit', 'effect_hit_', 60),

  pictures: sheet(
    example('Skins stretch', skin('', 'pill', { width: 70 }), skin('', 'pill', { width: 200 })),
    example(
      'Icons, one tinted, one greyed',
      icon('gold', 60),
      icon('gold', 60, { color: 'good' }),
      icon('gold', 60, { greyed: true }),
    ),
    example(
      'Turned, scaled, half seen',
      icon('attack', 60, { rotation: 45 }),
      icon('attack', 60, { scale: 0.6 }),
      icon('attack', 60, { alpha: 0.5 }),
    ),
    example(
      'Filled to three quarters',
      picture('heads/brannoc', 60, { fill: { way: 'horizontal', amount: 0.75 } }),
      picture('heads/brannoc', 60, { fill: { way: 'vertical', amount: 0.75 } }),
      picture('heads/brannoc', 60, { fill: { way: 'radial', amount: 0.75 } }),
    ),
    example(
      'Rectangles',
      rectangle('', { fill: 'enamel', corner: 12, width: 90, height: 50 }),
      rectangle('', { line: 3, lineColor: 'bad', width: 90, height: 50 }),
    ),
    example(
      'An area that only takes taps',
      row({ skin: 'panel.well', width: 150, height: 50 }, [tapArea('area', { pin: 0 })]),
      text('taps', 'number', '0'),
    ),
  ),
  loaders: sheet(
    example(
      'An icon, a file, a component, a clip',
      loader('', 70, { shows: 'diamond' }),
      loader('', 70, { shows: 'cards/brannoc' }),
      loader('component', 70, { shows: 'ui://__test_fn_examples/cell' }),
      loader('', 70, { shows: 'ui://effect_burn/com_burn' }),
    ),
    example(
      'As large as fits, covering, stretched',
      loader('', [100, 70], { shows: 'cards/brannoc' }),
      loader('', [100, 70], { shows: 'cards/brannoc', fit: 'cover' }),
      loader('', [100, 70], { shows: 'cards/brannoc', fit: 'stretch' }),
    ),
    example(
      'Clips: endless, one frame, played by code',
      clip('', 'ui://__test_fn_examples/hit', { playing: true, width: 60, height: 80 }),
      clip('', 'ui://__test_fn_examples/hit', { playing: false, frame: 3, width: 60, height: 80 }),
      clip('once', 'ui://__test_fn_examples/hit', { playing: false, width: 110, height: 90 }),
    ),
  ),
  /** Only what lies under the shape is seen. */
  mask: view(
    { mask: 'shape' },
    column({ width: 200, height: 200 }, [
      loader('', undefined, { pin: 0, fit: 'cover', shows: 'cards/brannoc' }),
      skin('shape', 'avatar', { pin: 0 }),
    ]),
  ),
};
