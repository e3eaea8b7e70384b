import { part, row, skin, text, view } from '../language';
import type { ChildOptions, Condition, Piece, Skin } from '../language';
import type { ProgressData, SliderData } from '../../src/uikit';

type Filling = Skin extends infer S ? (S extends `bar.fill.${infer Colour}` ? Colour : never) : never;

type BarOptions = ChildOptions &
  Pick<ProgressData, 'title' | 'value' | 'max'> & {
    /** When it is filled otherwise. */
    other?: readonly [Condition, Filling];
  };

/** A bar that fills from the left; `title` says what is written on it. */
export const progress = <N extends string>(
  name: N,
  filling: Filling,
  { other, title, value, max, ...options }: BarOptions = {},
): Piece<N> =>
  part(
    name,
    view(
      { as: { kind: 'progress', title, value, max } },
      row({ skin: 'bar.track', height: 26, minWidth: 120, along: 'center' }, [
        skin('fill', `bar.fill.${filling}`, { pin: 3, when: other && [[other[0], { skin: `bar.fill.${other[1]}` }]] }),
        title && text('title', 'number'),
      ]),
    ),
    options,
  );

const KNOB = 44;

/** Chooses a value by dragging. */
export const slider = <N extends string>(
  name: N,
  { value, max, min, whole = true, ...options }: ChildOptions & Pick<SliderData, 'value' | 'max' | 'min' | 'whole'> = {},
): Piece<N> =>
  part(
    name,
    view(
      { as: { kind: 'slider', value, max, min, whole } },
      row({ height: 46, pad: [KNOB / 2, 0] }, [
        row({ skin: 'slider.track', height: 16, grow: 1 }, [
          skin('fill', 'slider.fill', { pin: 0 }),
          skin('knob', 'slider.knob', { pin: { left: -KNOB / 2 } }),
        ]),
      ]),
    ),
    options,
  );
