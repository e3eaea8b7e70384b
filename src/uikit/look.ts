import type { Texture } from 'pixi.js';
import { complain } from '../engine';
import type { SkinData, TextStyle, ThemeData } from './format';

const pictures = new Map<string, Texture>();
let theme: ThemeData = { skins: {}, text: {}, color: {}, font: { latin: '', family: 'sans-serif' } };

/** The look that the first package brings, and the pictures of all added packages by their names. */
export const look = {
  get theme(): ThemeData {
    return theme;
  },

  setTheme(brought: ThemeData): void {
    theme = brought;
  },

  /** A picture of an atlas, such as "skins/card.normal" or "icons/gold". */
  picture(name: string): Texture | undefined {
    const texture = pictures.get(name);
    if (!texture) complain(`No package brings a picture "${name}"`);
    return texture;
  },

  setPicture(name: string, texture: Texture): void {
    pictures.set(name, texture);
  },

  skin(name: string): SkinData | undefined {
    const skin = theme.skins[name];
    if (!skin) complain(`The theme has no skin "${name}"`);
    return skin;
  },

  style(name: string): TextStyle | undefined {
    const style = theme.text[name];
    if (!style) complain(`The theme has no text style "${name}"`);
    return style;
  },
};
