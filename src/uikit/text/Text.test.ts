/*
 * Checks how a text picks its font size, takes part in a layout and fills the variables of its
 * designed words. `text` makes a lone field of a given size, while `view` builds a column from a
 * design, so that the layout does the sizing with the `body` style of the theme set here. Results
 * are read right after a change, with no frame in between.
 */
import { afterAll, afterEach, beforeAll, describe, expect, it } from 'vitest';
import { createComponent } from '../create';
import { look, services, Text } from '../index';
import type { Component } from '../index';
import type { TextChild, ThemeData } from '../format';

// Tests measure Chinese one em wide, all else half an em; a line of size 20 is 26 high

const { theme } = look;
beforeAll(() => {
  look.setTheme({
    skins: {},
    text: { body: { size: 20, weight: 700, outline: 4, shadow: 1 }, title: { size: 32, weight: 800, outline: 6, shadow: 2 } },
    color: { ink: '#3a2338' },
    font: { latin: 'Sansita', family: 'Sansita' },
  } satisfies ThemeData);
});
// `look` is shared, so the theme that was read before `beforeAll` ran goes back.
afterAll(() => look.setTheme(theme));

function text(width: number, height: number, set: Partial<Text> = {}): Text {
  const made = new Text();
  made.setSize(width, height);
  // Goes through the setters, in the order given, once the field has its size.
  return Object.assign(made, set);
}

/** A column of a text and something below it. */
function view(design: Partial<TextChild>, width?: number): { component: Component; words: Text; below: Text } {
  const component = createComponent({
    children: [
      { kind: 'text', name: 'words', style: 'body', ...design },
      { kind: 'text', name: 'below', style: 'body', words: 'x' },
    ],
    box: { flow: 'column', width, items: [{ child: 0 }, { child: 1 }] },
  })!;
  return { component, words: component.tm('words') as Text, below: component.tm('below') as Text };
}

describe('a font that shrinks to its room', () => {
  it('takes whole sizes and leaves the field as it was', () => {
    const field = text(100, 30);
    field.text = '12345678901'; // 110 wide at size 20
    // At 19 the eleven characters are 104.5 wide, at 18 they are 99.
    expect(field).toMatchObject({ fontSize: 18, width: 100, height: 30, autoSize: 'none' });
    // Exactly 100 wide: a line that just fills its room counts as fitting.
    field.text = '1234567890';
    expect(field.fontSize).toBe(20);
  });

  it('begins each text with the first size, whatever code has set since', () => {
    // Setting this text remembers 20 as the first size. Without it, 'b' would begin with the 10
    // that is set next.
    const field = text(100, 30, { text: 'a' });
    field.fontSize = 10;
    expect(field.fontSize).toBe(10);
    field.text = 'b';
    expect(field.fontSize).toBe(20);
  });

  it('looks for room again after shrinking several lines', () => {
    const field = text(100, 100, { singleLine: false });
    // 6 lines at size 20, so 12 at first; there 4 lines leave room, 16 is too large again
    field.text = '字'.repeat(30);
    // Six characters of 15 fit in a width of 100, so 30 of them take 5 lines of 20.
    expect(field).toMatchObject({ fontSize: 15, textHeight: 100 });
  });

  it('never shrinks a text whose size follows the words', () => {
    const field = text(100, 26, { autoSize: 'height', singleLine: false });
    field.text = 'abcdefghi jkl';
    // The words need 130 in one line, so they break at the space into two lines of 26.
    expect(field).toMatchObject({ fontSize: 20, width: 100, height: 52 });
    // A height that code has set ends with the next text
    field.height = 300;
    field.text = 'abc';
    expect(field.height).toBe(26);
  });
});

describe('in a layout', () => {
  it('has its place and size right after the text was set, and pushes the rest', () => {
    const { component, words, below } = view({ wrap: true, auto: 'height' }, 100);
    words.text = 'abcdefghi jkl';
    expect([words.height, words.textHeight, below.y, component.height]).toEqual([52, 52, 52, 78]);
    words.text = 'abc';
    expect([words.height, below.y, component.height]).toEqual([26, 26, 52]);
  });

  it('shrinks one line that is too long for its box', () => {
    const { words } = view({}, 100);
    words.text = '12345678901';
    // The height stays that of size 20, since the layout is told the height for the size asked
    // for, not for the fitted 18.
    expect([words.fontSize, words.height]).toEqual([18, 26]);
  });

  it('grows with its words where nothing limits it', () => {
    const { component, words } = view({});
    words.text = '12345678901';
    // Without a width the column takes the natural 110, so the font has no reason to shrink.
    expect([words.fontSize, component.width]).toEqual([20, 110]);
  });
});

describe('variables', () => {
  afterEach(() => {
    services.translate = (words) => words;
  });

  it('fill the translated design, also after another text was set', () => {
    // Has to be in place before the view is made: the design is translated then, and the result is
    // kept as the template. `{count=0}` shows 0 until it has a value; nothing fills `{0}`, so it
    // stays as written.
    services.translate = (words) => (words === '剩余{count}个' ? '{count=0} left of {0}' : words);
    const { words } = view({ words: '剩余{count}个' });
    expect(words.text).toBe('0 left of {0}');
    words.setVar('count', 3).flushVars();
    expect(words.text).toBe('3 left of {0}');
    // Replaces only what is shown; `fill` starts from the template again.
    words.text = 'none';
    words.fill({ count: 4 });
    expect(words.text).toBe('4 left of {0}');
  });
});

it('takes numbers and nothing as text', () => {
  const field = text(100, 30);
  field.text = 1500;
  expect(field.text).toBe('1500');
  field.text = undefined as unknown as string;
  expect(field.text).toBe('');
});
