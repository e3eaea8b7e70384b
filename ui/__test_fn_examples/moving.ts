/*
 * Shows what moves or answers: buttons, a component with its own class, pages that change a
 * picture, timed moves, and bars and sliders. Code drives these examples through the names of the
 * pieces, such as "press" and "count", so a name changed here must change there as well.
 */
import { button, column, icon, pages, part, progress, row, skin, slider, text, use, view } from '../blocks';
import { example, sheet } from './sheet';

/**
 * "wood" has no case of its own in "controllers", because chestWood is the icon that the others
 * replace.
 */
const chest = pages('chest', 'wood', 'iron', 'gold');

/**
 * In "appear" the medal grows from 0 to 300 ms and the words slide in from 250 to 550 ms, so
 * "landed" comes when the medal stands but the words still move. What "of" names must be a piece
 * inside the view: "medal" is the name given to the icon. "shine" swings between -8 and 8 degrees
 * without end, since its times are -1. The four titles in "bars" show the same 30 of 80, and the
 * text beside the slider starts at 4 to match its value.
 */
export default {
  buttons: sheet(
    example('A press, and how often', button('press', 'primary', 'Press'), text('count', 'number', '0')),
    example('Greyed', button('', 'primary', 'Later', { greyed: true })),
    example(
      'Keeps its state',
      part(
        'check',
        view(
          { as: { kind: 'button', mode: 'check' } },
          row({ press: 'toggle', width: 130, height: 58, along: 'center' }, [text('title', 'label', 'Check')]),
        ),
      ),
    ),
    example('Presses the upper one by code', button('byCode', 'small', 'Press it')),
  ),
  stopwatch: row({ skin: 'pill', width: 130, along: 'center' }, [text('seconds', 'number')]),
  classes: sheet(example('Built as an instance of its own class', use('stopwatch', 'ui://__test_fn_examples/stopwatch'))),
  controllers: sheet(
    example(
      'Each page shows another chest',
      icon('chestWood', 70, {
        when: [
          [chest('iron'), { icon: 'chestIron' }],
          [chest('gold'), { icon: 'chestGold' }],
        ],
      }),
      text('', 'label', 'Shines!', { ink: 'good', shown: chest('gold') }),
    ),
    example('Turned by code', button('next', 'small', 'Next')),
  ),
  transitions: view(
    {
      moves: {
        appear: [
          { of: 'medal', ms: 300, scale: [0, 1], ease: 'backOut' },
          { of: 'words', at: 250, ms: 300, x: [80, 0], alpha: [0, 1] },
          { at: 300, mark: 'landed' },
        ],
        shine: [{ of: 'medal', ms: 600, rotation: [-8, 8], ease: 'sineInOut', times: -1, yoyo: true }],
      },
    },
    sheet(
      row({ gap: 16, height: 110 }, [icon('medal', 90, { name: 'medal' }), text('words', 'heading', 'Well done')]),
      example('Marks that code has heard', text('marks', 'number', '0')),
      row({ gap: 12 }, [
        button('play', 'small', 'Appear'),
        button('first', 'small', 'Only 200 ms'),
        button('shine', 'small', 'For ever'),
      ]),
    ),
  ),
  bars: sheet(
    ...(['percent', 'valueAndMax', 'value', 'max'] as const).map((title) =>
      example(`Title: ${title}`, progress('', 'leaf', { title, value: 30, max: 80, grow: 1 })),
    ),
    example('Runs to a new value', progress('running', 'sky', { title: 'percent', grow: 1 })),
    example(
      'Upwards and around',
      part(
        '',
        view(
          { as: { kind: 'progress', value: 65 } },
          column({ skin: 'panel.well', width: 40, height: 90, pad: 4 }, [skin('fillUp', 'bar.fill.coral', { pin: 4 })]),
        ),
      ),
      part(
        '',
        view(
          { as: { kind: 'progress', value: 65 } },
          column({ width: 90, height: 90 }, [skin('fill', 'levelShield', { pin: 0, fill: { way: 'radial' } })]),
        ),
      ),
    ),
    example('Chosen by dragging', slider('slider', { value: 4, max: 10, grow: 1 }), text('chosen', 'number', '4', { width: 30 })),
  ),
};
