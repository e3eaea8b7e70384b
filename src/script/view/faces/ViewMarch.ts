import { FW } from '../../../framework/FW';
import { Component } from '../../../uikit';
import type { ShapeAt } from '../../../uikit';
import { Game } from '../../Game';
import { Guest } from '../Guest';
import type { Classes } from '../ViewMgr';

declare module '../../../uikit/views' {
  interface ViewClasses {
    'ui://common/组件_通用_行军': ViewMarch;
  }
}

const USUAL = 1;
const LOWER_LEFT = 2;

const lookOf = (ornament = 0) => (ornament && Game.RefMgr.RefOrnament.getData(ornament)) || { iconId: 0, worldScale: 0 };

/** An army on its way, in the looks that its player has chosen. */
export class ViewMarch extends Component<ShapeAt<'ui://common/组件_通用_行军'>> {
  private readonly army = new Guest();

  /** Directions go clockwise from 1, down the screen, to 8. Completes once the army is there. */
  async updateByRefId(ornament?: number, direction = LOWER_LEFT, hasWorldScale = false): Promise<void> {
    const { worldScale } = lookOf(ornament);
    this.setScale((hasWorldScale && worldScale) || 1);
    await this.draw(ornament, direction, 'com_0');
  }

  /** One of the army, where there is no room for all. */
  async showOne(ornament: number, direction = LOWER_LEFT): Promise<void> {
    await this.draw(ornament, direction, 'com_1');
  }

  private async draw(ornament: number | undefined, direction: number, picture: string): Promise<void> {
    const nameOf = (look: number): string => `soldier_march_${look}_${direction}`;
    const chosen = nameOf(lookOf(ornament).iconId || USUAL);
    const name = FW.PackageMgr.getUIPackageProxy(chosen) ? chosen : nameOf(USUAL);
    await this.army.show(`ui://${name}/${picture}`, this);
  }

  resetItem(): void {
    this.army.leave();
  }

  override releaseByRemove(): void {
    this.resetItem();
  }
}

export const classes: Classes = { 'ui://common/组件_通用_行军': ViewMarch };
