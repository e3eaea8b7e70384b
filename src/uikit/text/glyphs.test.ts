/*
 * Checks the size and the sprites of texts set in bitmap fonts. A made-up package with two fonts
 * is put into the loader once, and the tests address its fonts by name or by id. Expected sizes
 * are sums of advances plus the gutters, so they depend on the numbers in the fonts and not on the
 * picture.
 */
import { Texture } from 'pixi.js';
import type { Container, Sprite } from 'pixi.js';
import { beforeAll, expect, it } from 'vitest';
import { loader } from '../../engine';
import type { FontItem, PackageData } from '../format';
import { look, Text } from '../index';
import { addPackage } from '../Package';

const glyph = (advance: number): FontItem['glyphs'][string] => ({ picture: 'digits/any', advance });
const spaced: FontItem = {
  kind: 'font',
  id: 'wide',
  size: 20,
  lineHeight: 21,
  resizable: true,
  glyphs: { 1: glyph(10), 5: glyph(10), 0: glyph(11), a: glyph(10), b: glyph(10), ' ': glyph(4) },
};

beforeAll(() => {
  const items: PackageData['items'] = {
    digits: spaced,
    plain: { ...spaced, id: 'plain', resizable: false, glyphs: { 1: glyph(10) } },
  };
  loader.put('test/fonts.txt', JSON.stringify({ id: 'fontsfon', name: 'testFonts', items } satisfies PackageData));
  addPackage('test/fonts');
  // Without a texture under this address no sprites would be made, and the last test counts them.
  look.setPicture('digits/any', new Texture({ source: Texture.WHITE.source }));
});

function text(font: string, words: string | number, size = 20): Text {
  const made = new Text();
  made.autoSize = 'both';
  made.font = font;
  made.fontSize = size;
  made.text = words;
  return made;
}

// 2 pixels are free on each side
it.each([
  ['ui://testFonts/digits', 1500, 20, 10 + 10 + 11 + 11, 21],
  // Each glyph is rounded up: 13, 13, 14.3 and 27.3 high
  ['ui://fontsfonwide', '150', 26, 13 + 13 + 15, 28],
  ['ui://testFonts/digits', '1 1', 20, 10 + 4 + 10, 21],
  // Without a glyph a space is half the font size, all else nothing
  ['ui://testFonts/plain', '1 1?', 30, 10 + 15 + 10, 30],
])('%s sets %j at %d', (font, words, size, width, height) => {
  expect(text(font, words, size)).toMatchObject({ width: width + 4, height: height + 4 });
});

// A width of 44 leaves 40 between the gutters: "11 " takes 24 and "ab" 20, which is 44 and too
// much. A width of 52 leaves 48.
it('breaks lines, but no Latin words', () => {
  const words = text('ui://testFonts/digits', '11 ab');
  Object.assign(words, { autoSize: 'height', singleLine: false, width: 44 });
  expect(words.textHeight).toBe(2 * 21 + 4);
  words.width = 52;
  expect(words.textHeight).toBe(21 + 4);
});

it('tints glyphs, black like any colour, and uses them again', () => {
  const words = text('ui://testFonts/digits', '150');
  words.color = '#000000';
  const { width } = words;
  const glyphs = words.displayObject!.children[0] as Container<Sprite>;
  const first = glyphs.children[0];
  // 10 + 10 + 11 and 4 for the gutters; a tint of 0 must not be taken for no colour.
  expect([width, glyphs.tint]).toEqual([35, 0]);
  words.text = '1';
  words.greyed = true;
  expect([words.width, glyphs.tint]).toEqual([14, 0xaaaaaa]);
  expect(glyphs.children.map((each) => each.visible)).toEqual([true, false, false]);
  expect(glyphs.children[0]).toBe(first);
});
