import type { Texture } from 'pixi.js';
import { complain, fonts, setOutline } from '../engine';
import type { Edges, SkinData, TextStyle, ThemeData } from './format';

const pictures = new Map<string, Texture>();
const insets = new Map<string, Edges>();
const NO_INSET: Edges = [0, 0, 0, 0];
let theme: ThemeData = { skins: {}, text: {}, color: {}, font: { latin: '', family: 'sans-serif' } };

/** The look that the first package brings, and the pictures of all added packages by their names. */
export const look = {
  get theme(): ThemeData {
    return theme;
  },

  setTheme(brought: ThemeData): void {
    theme = brought;
    fonts.family = brought.font.family;
    insets.clear();
    for (const [name, { inset }] of Object.entries(theme.skins))
      insets.set(name, [inset.left, inset.top, inset.right, inset.bottom]);
  },

  /** A picture of an atlas, such as "skins/card.normal" or "icons/gold". */
  picture(name: string): Texture | undefined {
    const texture = pictures.get(name);
    if (!texture) complain(`No package brings a picture "${name}"`);
    return texture;
  },

  /** The same for names that may be something else. */
  find: (name: string): Texture | undefined => pictures.get(name),

  /** Brings a picture. One that is there already takes on the new one's content, for all that shows it. */
  setPicture(name: string, texture: Texture, outline?: string): void {
    const former = pictures.get(name);
    if (!former || former.destroyed) pictures.set(name, texture);
    else renew(former, texture);
    setOutline(pictures.get(name)!, outline);
  },

  skin(name: string): SkinData | undefined {
    const skin = theme.skins[name];
    if (!skin) complain(`The theme has no skin "${name}"`);
    return skin;
  },

  /** Room that a skin keeps free inside its edges. */
  inset(name: string): Edges {
    return insets.get(name) ?? NO_INSET;
  },

  style(name: string): TextStyle | undefined {
    const style = theme.text[name];
    if (!style) complain(`The theme has no text style "${name}"`);
    return style;
  },
};

function renew(texture: Texture, fresh: Texture): void {
  const { frame, orig, trim, rotate, defaultAnchor, defaultBorders } = fresh;
  Object.assign(texture, { frame, orig, trim, rotate, defaultAnchor, defaultBorders });
  texture.source = fresh.source;
  texture.update();
  fresh.destroy();
}
