/*
 * Lays out a rich text with inline pictures and checks its measured size and the places, sizes and
 * addresses of the pictures, also after its parent has moved to another component. The gold
 * texture is registered beforehand, and each test starts with a new text inside two nested
 * components.
 */
import { Texture } from 'pixi.js';
import { afterEach, beforeEach, expect, it } from 'vitest';
import { Component, look, RichText } from '../index';
import type { UIObject } from '../index';

let parent: Component;
let words: RichText;

beforeEach(() => {
  look.setPicture('icons/gold', new Texture({ source: Texture.WHITE.source }));
  parent = new Component();
  new Component().addChild(parent);
  words = new RichText();
  words.autoSize = 'both';
  parent.addChild(words);
});
afterEach(() => parent.parent!.dispose());

const pictures = (): readonly UIObject[] => (words as unknown as { pictures?: Component }).pictures?.children ?? [];

it('puts pictures between the words', () => {
  words.text = 'ab<br>[color=#ff0000]abc[/color]<img src="res/public/icons/gold.png" width="60" height="40"/>!';
  // Lines of 26 and, with 2 free pixels above and below the picture, 44
  expect([words.textWidth, words.textHeight]).toEqual([30 + 60 + 10, 26 + 44]);
  // Three letters of 10 pixels put the picture at 30; the first line of 26 and 2 free pixels put
  // it at 28.
  expect(pictures()).toMatchObject([{ x: 30, y: 28, width: 60, height: 40, icon: 'res/public/icons/gold.png' }]);
  words.text = 'ab';
  expect([words.textWidth, pictures()]).toEqual([20, []]);
});

it('still has them when it comes back from a pool', () => {
  words.text = '<img src="res/public/icons/gold.png"/>';
  expect(words.width).toBe(22);
  parent.removeFromParent();
  new Component().addChild(parent);
  expect(words.width).toBe(22);
  expect(pictures()[0]!.icon).toBe('res/public/icons/gold.png');
});
