import { Component } from '../../uikit';
import type { ShapeAt } from '../../uikit';
import { Game } from '../Game';
import { RefGame } from '../ref/RefGame';
import type { Classes } from './ViewMgr';

declare module '../../uikit/views' {
  interface ViewClasses {
    'ui://async/组件_活动_宣传背景': ViewActivityImage;
  }
}

/** How much higher than the banner a figure may be: so it shows down to the collar. */
const FIGURE = 1.4;

/** The banner of an activity. */
export class ViewActivityImage extends Component<ShapeAt<'ui://async/组件_活动_宣传背景'>> {
  /** A key without a row leaves it as it is. */
  updateByKey(key: string): void {
    const pictures = Game.RefMgr.RefActivityUIConfig.getData(key, false)?.image;
    if (!pictures) return;
    for (const [i, name] of (['image0', 'image1'] as const).entries()) {
      const { icon, x = 0, y = 0, height } = pictures[i] ?? {};
      const picture = this.tm(name);
      picture.url = RefGame.urlOf(icon);
      picture.shift(x, y);
      // A low banner would end at the eyes
      if (height) picture.height = Math.min(height, this.height * FIGURE);
    }
    this.tmc('画框').isOn = !pictures[0]?.icon && !!pictures[1]?.icon;
  }

  /** The hero of whom the activity tells, in the place of its usual one. */
  showHero(id: number): void {
    const { image } = Game.RefMgr.RefGoods.getRef(id) ?? {};
    if (image) this.tm('image1').url = image;
  }
}

export const classes: Classes = { 'ui://async/组件_活动_宣传背景': ViewActivityImage };
