import { Component } from '../../../uikit';
import type { ShapeAt } from '../../../uikit';
import { Game } from '../../Game';
import type { Classes } from '../ViewMgr';
import { heroRef } from './HeroCell';

declare module '../../../uikit/views' {
  interface ViewClasses {
    'ui://common/组件_通用_英雄_窗口背景_半身像': ViewHeroFaceAniHalfItem;
  }
}

const SCALE = 0.8;

/** Head and chest of a hero in a window. */
export class ViewHeroFaceAniHalfItem extends Component<ShapeAt<'ui://common/组件_通用_英雄_窗口背景_半身像'>> {
  updateByRefId(refId: number): void {
    const { RefHeroFaceAniHalf } = Game.RefMgr;
    const { offsetX = 0, offsetY = 0, scale } = RefHeroFaceAniHalf.getData(refId, false) ?? RefHeroFaceAniHalf.getData(0) ?? {};
    const figure = this.tm('组件_英雄半身像');
    this.tm('加载器_背景').url = heroRef(refId)?.imageBg ?? '';
    figure.updateByRefId(refId);
    figure.shift(offsetX, offsetY);
    figure.setScale(scale || SCALE);
  }
}

export const classes: Classes = { 'ui://common/组件_通用_英雄_窗口背景_半身像': ViewHeroFaceAniHalfItem };
