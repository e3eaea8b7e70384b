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

/** An army on its way, in the looks that its player has chosen. */
export class ViewMarch extends Component<ShapeAt<'ui://common/组件_通用_行军'>> {
  private readonly army = new Guest();

  /** Directions go clockwise from 1, down the screen, to 8. Completes once the army is there. */
  async updateByRefId(ornament?: number, direction = LOWER_LEFT, hasWorldScale = false): Promise<void> {
    const { iconId, worldScale } = (ornament && Game.RefMgr.RefOrnament.getData(ornament)) || {};
    this.setScale((hasWorldScale && worldScale) || 1);
    await this.army.show(`ui://soldier_march_${iconId || USUAL}_${direction}/com_0`, this);
  }

  resetItem(): void {
    this.army.leave();
  }

  override releaseByRemove(): void {
    this.resetItem();
  }
}

export const classes: Classes = { 'ui://common/组件_通用_行军': ViewMarch };
