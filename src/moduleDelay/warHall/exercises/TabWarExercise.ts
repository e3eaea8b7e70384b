/*
 * Offers the entrances to the personal and the national exercise. The personal one opens on a
 * click, while the national one opens only if its function is unlocked and otherwise shows the
 * configured tip. It also draws the dragon, through a function that the personal panel shares.
 */
import { AppGameTabUsePool } from '../../../script/base/AppGameTabUsePool';
import { Game } from '../../../script/Game';
import { SoldierActionType, SoldierType } from '../../../script/view/faces/soldierLook';
import type { ViewAt } from '../../../uikit';

const LIMIT = 'exercise_national';

/** The ways to both exercises. */
export class TabWarExercise extends AppGameTabUsePool {
  static override readonly __cname: string = 'TabWarExercise';

  getPoolUrl() {
    return 'ui://warHall/组件_战争大厅_战争演习' as const;
  }

  init(): void {
    const { com } = this;
    const CtrlWarHall = Game.CtrlMgr.CtrlWarHall!;
    // Despite the method's name, true means unlocked here. It is read once, so the click handler
    // keeps this value until `init` runs again.
    const isOpen = Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey(LIMIT);
    const tips = Game.RefMgr.RefFunctionLimit.getData(LIMIT)?.tips ?? '';
    showDragon(com.tm('icon1', '组件_士兵'));
    com.tmc('全民解锁').isOn = isOpen;
    com.tm('icon2', 'tips').text = tips;
    com.tm('icon1').setClick(CtrlWarHall, CtrlWarHall.showPanelWarExercisePersonal);
    com.tm('icon2').setClick(this, () => (isOpen ? CtrlWarHall.showPanelWarExerciseNational() : Game.showTip(tips)));
  }
}

/** On whom players train. */
export function showDragon(view: ViewAt<'ui://common/组件_通用_士兵'>): void {
  // Without a row for this key the view is left as it is.
  const dragon = Game.RefMgr.RefSoldierKey.getData('soldier_chaojimolong', false);
  if (dragon) view.updateAniByRefId(dragon.id, SoldierType.def, SoldierActionType.idle);
}
