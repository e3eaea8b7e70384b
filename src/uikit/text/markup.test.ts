/*
 * Checks how markup is read into spans, which pictures are let in, and how variables are filled.
 * Most cases compare a short notation of the spans, so a row shows both where the text is cut and
 * which look each part has.
 */
import { expect, it } from 'vitest';
import { parseMarkup, plainText } from './markup';
import { fillTemplate } from './template';

/** Spans as short text: words, then color/size/picture in brackets where there are any. */
const short = (text: string): string =>
  parseMarkup(text)
    .map(({ words, color, size, picture }) => {
      const look = [color, size, picture && `${picture.address} ${picture.width}x${picture.height}`].filter(Boolean).join(' ');
      return `${picture ? '' : words}${look && `(${look})`}`;
    })
    .join('|');

// Marks may overlap: [/size] ends the size alone, so C keeps its colour. Sizes are capped at 72
// and sides of pictures at 640, while a negative side counts as not given.
it.each([
  ['有[color=#cc3300]10[/color]个', '有|10(#cc3300)|个'],
  // Closed by an opening mark without a value
  ['[color=#FF4849]3/5[color] left', '3/5(#FF4849)| left'],
  ["<span style='color:#47fd3d'>Title</span><br>text<br/>", 'Title(#47fd3d)|\ntext\n'],
  ['<font color="#fbb224" size=24>Bram：</font>Hi', 'Bram：(#fbb224 24)|Hi'],
  ["#<img src='res/public/a b.png' height='60' width='40'/>!", '#|(res/public/a b.png 40x60)|!'],
  ['<img src="ui://main/sign"/>', '(ui://main/sign undefinedxundefined)'],
  ['[size=30]A[color=good]B[/size]C[/color]D', 'A(30)|B(good 30)|C(good)|D'],
  ['[size=999]A[/size]<img src="ui://main/sign" width="9999" height="-5"/>', 'A(72)|(ui://main/sign 640xundefined)'],
  ['1&nbsp;&lt;&amp;&#91;', '1\u00a0<&['],
  // What isn't well formed is text
  [
    '[OAK] a < b > c [/color] [color=#12x]no <img> &nope; <p>x</p>',
    '[OAK] a < b > c [/color] [color=#12x]no <img> &nope; <p>x</p>',
  ],
  ['[color=#ff0000]open', 'open(#ff0000)'],
])('reads %j', (text, spans) => expect(short(text)).toBe(spans));

// A refused tag stays in the text as words, so no span has a picture.
it.each(['http://evil.test/a.png', '//evil.test/a.png', ' res/public/a.png', 'res/public/../a.png', 'res/public/%2e%2e/a.png'])(
  'loads nothing from %j',
  (address) => expect(parseMarkup(`<img src="${address}"/>`).some(({ picture }) => picture)).toBe(false),
);

it("shows players' words as they are written", () => {
  const words = '[color=#f00]<img src="x"/>&nbsp;[/color]';
  // One span without a look: the escaped marks come back as characters and aren't read again as
  // markup.
  expect(parseMarkup(plainText(words))).toEqual([{ words }]);
});

// Values go in as they are, so neither "$&" nor "{max}" within one is replaced. A given "0" wins
// over the default 3, the absent max falls back to 5, and a name with neither leaves nothing.
it('fills variables and leaves the places of others alone', () => {
  const words = '{name} {0} %s {count=3}/{max=5} {名字}';
  expect(
    fillTemplate(
      words,
      new Map([
        ['name', '$& {max}'],
        ['count', '0'],
      ]),
    ),
  ).toBe('$& {max} {0} %s 0/5 ');
});
