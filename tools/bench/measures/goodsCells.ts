/*
 * Times building, filling and throwing away 1,000 cells, once with the kit and once with bare
 * PixiJS. Each side sets up outside the function it returns, so packages and text style aren't
 * part of a round. Both draw on one counter, so a number that one has shown never comes up in the
 * other.
 */
import { Container, Sprite, Text, TextStyle } from 'pixi.js';
import { addAllPackages } from '../../../boot/packages';
import { clock } from '../../../src/engine';
import { Root, createObject, look } from '../../../src/uikit';
import type { Measure } from '../measure';

const COUNT = 1000;
/** Amounts differ from cell to cell: none was measured before. */
let amount = 1000;

export const measure: Measure = {
  name: 'Making and disposing 1,000 goods cells with texts',
  aim: 2,

  async ours() {
    await addAllPackages();
    const root = new Root();
    return () => {
      for (let i = 0; i < COUNT; i++) {
        const cell = createObject('ui://common/组件_通用_物品')!;
        cell.tm('装载器_背景').url = 'res/public/skins/cell.1.png';
        cell.tm('icon').url = 'res/public/icons/gold.png';
        cell.tmc('显示数量').selectedPage = '是';
        cell.tm('组件_数量', '文本_数量').text = String(amount++);
        root.addChild(cell);
      }
      // The cells are still on the root here: they go through a frame before they are disposed of.
      clock.advance(16);
      root.removeChildren(true);
    };
  },

  raw() {
    const fontFamily = look.theme.font.family;
    const style = new TextStyle({ fontFamily, fontSize: 20, fill: '#ffffff', stroke: { color: '#3a2338', width: 4 } });
    return () => {
      const root = new Container();
      for (let i = 0; i < COUNT; i++) {
        const cell = root.addChild(new Container());
        const words = new Text({ text: String(amount++), style });
        // Aligns right: words 30 wide start at 60 and end at 90.
        words.position.set(90 - words.width, 66);
        cell.addChild(new Sprite(look.picture('skins/cell.1')), new Sprite(look.picture('icons/gold')), words);
      }
      root.destroy({ children: true });
    };
  },
};
