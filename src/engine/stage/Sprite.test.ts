/*
 * Checks that a sprite draws a loaded picture at once in its untrimmed size, and a late one only
 * if it hasn't been redrawn, cleared or destroyed in the meantime.
 */
import { Rectangle, Texture, TextureSource } from 'pixi.js';
import { afterEach, expect, it } from 'vitest';
import { loader } from '../load/ResourceLoader';
import { Sprite } from './Sprite';

const { load } = loader;

afterEach(() => {
  loader.load = load;
  for (const address of ['a', 'b']) loader.drop(address);
});

/** A picture of 60 x 40 of which the atlas keeps 10 x 10. */
const trimmed = (): Texture =>
  new Texture({
    source: new TextureSource({ width: 100, height: 100 }),
    frame: new Rectangle(0, 0, 10, 10),
    orig: new Rectangle(0, 0, 60, 40),
    trim: new Rectangle(20, 20, 10, 10),
  });

it('draws at once what is loaded, with the size and middle that it had before it was trimmed', () => {
  loader.put('a', trimmed());
  const sprite = new Sprite();
  expect(sprite.drawPicture('a', (drawn) => drawn.centerPivot())).toBe(true);
  // The middle of 60 x 40, not of the 10 x 10 that the atlas keeps.
  expect([sprite.width, sprite.height, sprite.pivot.x, sprite.pivot.y]).toEqual([60, 40, 30, 20]);
  sprite.clearDrawing();
  expect(sprite.width).toBe(0);
});

it('draws what comes late only where it is still wanted', async () => {
  const arrivals: (() => void)[] = [];
  // Loading ends when the test calls the collected functions, so the sprites can change before.
  loader.load = () => new Promise((arrived) => arrivals.push(arrived));
  const drawn: string[] = [];
  const sprites = { waiting: new Sprite(), redrawn: new Sprite(), cleared: new Sprite(), destroyed: new Sprite() };
  for (const [name, sprite] of Object.entries(sprites)) sprite.drawPicture('a', () => drawn.push(name));
  loader.put('b', trimmed());
  sprites.redrawn.drawPicture('b');
  sprites.cleared.clearDrawing();
  sprites.destroyed.destroy();
  loader.put('a', Texture.WHITE);
  for (const arrived of arrivals) arrived();
  // Lets what waits for the promises run first.
  await Promise.resolve();
  expect(drawn).toEqual(['waiting']);
  // The white texture is 1 pixel wide, the trimmed one counts as 60.
  expect([sprites.waiting.width, sprites.redrawn.width, sprites.cleared.width]).toEqual([1, 60, 0]);
  // A destroyed sprite still takes calls and returns itself.
  expect(sprites.destroyed.setScale(2)).toBe(sprites.destroyed);
});
