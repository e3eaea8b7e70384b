/* oxlint-disable typescript/no-unsafe-declaration-merging -- the constructor takes over what the themes have */
import { only } from '../../../framework/base/only';
import { CtrlImpl } from '../CtrlImpl';
import { goodsRows } from './rows/goods';
import { heroRows } from './rows/heroes';
import { places } from './rows/places';
import { playerRows } from './rows/players';
import { rankRows } from './rows/ranks';
import { taskRows } from './rows/tasks';
import { getWays } from './ways/getWays';

const themes = { ...goodsRows, ...heroRows, ...places, ...playerRows, ...rankRows, ...taskRows, ...getWays };
type Themes = typeof themes;

/** What many screens share: rows of their lists, and the ways to what the player is short of. */
export class CtrlCommon extends CtrlImpl {
  static override readonly __cname: string = 'CtrlCommon';

  static get instance(): CtrlCommon {
    return only(CtrlCommon);
  }

  constructor() {
    super();
    Object.assign(this, themes);
  }
}

export interface CtrlCommon extends Themes {}
