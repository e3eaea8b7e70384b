/*
 * Switches a component between two pages and reads which texture its picture draws and how wide
 * the component gets. The theme is shared, so it is put back before the results are compared, even
 * if they turn out wrong.
 */
import { Texture } from 'pixi.js';
import { expect, it } from 'vitest';
import { child, design, row } from '../../../tests/kit/design';
import type { Patch } from '../../engine';
import { createComponent } from '../create';
import '../kinds';
import { look } from '../look';
import type { Picture } from './Picture';

it('shows its picture again after a page that gave it a skin, and takes its size from either', () => {
  const { theme } = look;
  const skin = { width: 30, height: 20, inset: { left: 0, top: 0, right: 0, bottom: 0 } };
  look.setTheme({ ...theme, skins: { plain: { ...skin, borders: { left: 4, top: 4, right: 4, bottom: 4 } } } });
  // The skin "plain" is drawn from the picture "skins/plain". Both textures are 1 wide, so a width
  // of 30 can come from the skin's own size alone.
  for (const name of ['skins/plain', 'icons/pictureTest']) look.setPicture(name, new Texture({ label: name }));
  const com = createComponent(
    design(
      row([
        child({
          kind: 'picture',
          picture: 'icons/pictureTest',
          when: [[{ of: 'state', is: ['b'] }, { skin: 'plain' }]],
        }),
      ]),
      { controllers: [{ name: 'state', pages: ['a', 'b'] }] },
    ),
  )!;
  const picture = com.pieces[0] as Picture;
  const shown = () => [(picture.displayObject as Patch).texture!.label, com.width];
  // The second "a" matters: it returns to a picture whose name never changed while the skin
  // covered it.
  const seen = ['a', 'b', 'a'].map((page) => {
    com.getController('state')!.selectedPage = page;
    return shown();
  });
  com.dispose();
  look.setTheme(theme);
  expect(seen).toEqual([
    ['icons/pictureTest', 1],
    ['skins/plain', 30],
    ['icons/pictureTest', 1],
  ]);
});
