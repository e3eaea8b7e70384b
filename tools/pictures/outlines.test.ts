import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { Texture, TextureSource } from 'pixi.js';
import sharp from 'sharp';
import { expect, it, onTestFinished } from 'vitest';
import { isPainted, setOutline, Sprite, stage } from '../../src/engine';
import { packAtlas } from './atlas';

// A wide post, a shadow beside it, and air above both
const POST = '<rect y="60" width="200" height="40"/><rect x="200" y="60" width="200" height="40" opacity="0.3"/>';

it.each([
  { scale: 1, mirrored: false },
  { scale: 2, mirrored: true },
])('tells what is seen of a picture with $scale pixels for each from the room around it; mirrored: $mirrored', async (how) => {
  const folder = await mkdtemp(path.join(tmpdir(), 'outline-'));
  onTestFinished(() => rm(folder, { recursive: true }));
  const file = path.join(folder, 'post.png');
  const [width, height] = [400 * how.scale, 100 * how.scale];
  const drawing = `<svg width="${width}" height="${height}" viewBox="0 0 400 100">${POST}</svg>`;
  await sharp(Buffer.from(drawing)).png().toFile(file);
  const picture = { name: 'post', file: path.relative(path.join(import.meta.dirname, '../..'), file), scale: how.scale };
  const [sheet] = await packAtlas('posts', [{ ...picture, outlined: true }], folder);

  const source = new TextureSource({ width: 400, height: 100, resolution: how.scale });
  const texture = new Texture({ source });
  setOutline(texture, sheet!.outlines!.post);
  const sprite = new Sprite();
  Object.assign(sprite, { texture, right: 400, bottom: 100 });
  sprite.position.set(500, 50);
  sprite.setScale(how.mirrored ? -1 : 1, 1);
  stage.addLayer(sprite, 1);
  onTestFinished(() => sprite.destroy());
  const at = (x: number, y: number): boolean => isPainted(sprite, 500 + (how.mirrored ? -x : x), 50 + y);
  expect([at(3, 97), at(197, 63)]).toEqual([true, true]);
  expect([at(203, 80), at(100, 57), at(-3, 80), at(100, 103)]).toEqual([false, false, false, false]);
  sprite.visible = false;
  expect(at(100, 80)).toBe(false);
});
