import { stage } from '../../src/engine';
import { Component, Picture, services, Text } from '../../src/uikit';
import type { UIObject } from '../../src/uikit';

/** Of the stage. */
interface Area {
  readonly left: number;
  readonly top: number;
  readonly right: number;
  readonly bottom: number;
}

interface Drawn extends Area {
  readonly object: UIObject;
}

// All in design pixels
/** By how much words may reach into each other: lines have room above and below their letters. */
const ROOM = 6;
/** How high a skin must be over words to hide letters. Badges touch them at a corner, and thin lines part them. */
const HIDING = 16;

/** Skins through which words can be read. */
const LIGHT = /^(rays$|light\.)/;

/** Where alignments put what is smaller than its room. */
const SHARES = { left: 0, top: 0, center: 0.5, middle: 0.5, right: 1, bottom: 1 };

/** Words that lie under others, under a skin or under the notch, or reach over the edge of the screen. */
export function hiddenWords(view: UIObject): string[] {
  const screen: Area = { left: 0, top: 0, right: stage.width, bottom: stage.height };
  const drawn: Drawn[] = [];
  const lost: UIObject[] = [];
  const notched: UIObject[] = [];
  const free = services.notchHeight() - ROOM;

  /** In the order of drawing, as far as it lies within the panes around it. */
  const collect = (object: UIObject, pane: Area): void => {
    if (!object.visible || !object.shownByPage || !object.alpha) return;
    if (object instanceof Component) {
      const inside = object.scrollPane ? cut(areaOf(object), pane) : pane;
      for (const child of object.children) collect(child, inside);
    }
    if (!(object instanceof Text ? object.text : object instanceof Picture && object.skin && !LIGHT.test(object.skin))) return;
    const whole = object instanceof Text ? wordsOf(object) : areaOf(object);
    const seen = cut(whole, pane);
    // What has stepped aside can't be seen at all
    if (seen.left >= seen.right || seen.top >= seen.bottom) return;
    drawn.push({ object, ...seen });
    // What scrolls may be on its way
    if (object instanceof Text && pane === screen && reachesOver(whole, seen)) lost.push(object);
    if (object instanceof Text && seen.top < free) notched.push(object);
  };
  collect(view, screen);

  return [
    ...lost.map(({ text }) => `"${text}" reaches over the edge of the screen`),
    ...notched.map(({ text }) => `"${text}" lies under the notch`),
    ...drawn.flatMap((below, i) => {
      const above = below.object instanceof Text && drawn.slice(i + 1).find((each) => hides(each, below));
      if (!above) return [];
      const { skin, text } = above.object;
      return `"${below.object.text}" lies under ${skin ? `the skin ${skin}` : `"${text}"`}`;
    }),
  ];
}

function hides(above: Drawn, words: Area): boolean {
  const { left, top, right, bottom } = cut(above, words);
  return right - left > ROOM && bottom - top > (above.object instanceof Text ? ROOM : HIDING);
}

const reachesOver = (whole: Area, seen: Area): boolean =>
  seen.left - whole.left > ROOM ||
  seen.top - whole.top > ROOM ||
  whole.right - seen.right > ROOM ||
  whole.bottom - seen.bottom > ROOM;

function wordsOf(text: Text): Area {
  const { width, height, textWidth, textHeight, align, valign = text.singleLine ? 'middle' : 'top' } = text;
  return areaOf(text, (width - textWidth) * SHARES[align], (height - textHeight) * SHARES[valign], textWidth, textHeight);
}

function areaOf(object: UIObject, x = 0, y = 0, width = object.width, height = object.height): Area {
  const one = object.localToGlobal(x, y);
  const other = object.localToGlobal(x + width, y + height);
  return {
    left: Math.min(one.x, other.x),
    top: Math.min(one.y, other.y),
    right: Math.max(one.x, other.x),
    bottom: Math.max(one.y, other.y),
  };
}

const cut = (area: Area, pane: Area): Area => ({
  left: Math.max(area.left, pane.left),
  top: Math.max(area.top, pane.top),
  right: Math.min(area.right, pane.right),
  bottom: Math.min(area.bottom, pane.bottom),
});
