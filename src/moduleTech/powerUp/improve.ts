import { FW } from '../../framework/FW';
import { Game } from '../../script/Game';
import { PowerUpType } from '../../script/model/ModelPowerUp';
import type { PowerUpItem } from '../../script/model/ModelPowerUp';
import { PowerUpLevel } from '../../script/model/powerUp/grades';

const ACADEMY = 'keyanzhongxin';

/** Where things are improved, by their category. */
const PLACES: Partial<Record<number, string>> = {
  [PowerUpType.hero]: 'yingxiongliebiao',
  [PowerUpType.soldier]: 'keyanzhongxinqianghuabujian',
  [PowerUpType.build]: 'zhanzhengxueyuan',
};

/** Leads the player to where he can improve something, or tells why he can't. Whoever leaves for another place closes the guide. */
export async function improve({ curValue, maxValue, powerUpLevel, ref }: PowerUpItem): Promise<void> {
  const { CtrlCondition } = Game.CtrlMgr;
  const isLocked = powerUpLevel === PowerUpLevel.Lock;
  if (isLocked && (await CtrlCondition.checkLimitByCondition(ref.condition, true))) return;
  let place = PLACES[ref.type];
  if (ref.type === PowerUpType.tech) {
    if (!Game.ModelMgr.ModelBaseBuilding.isOpenBuild(ACADEMY) && !CtrlCondition.checkBuildOK(ACADEMY, true)) return;
    if (!isLocked && curValue >= maxValue) {
      const next = Game.RefMgr.RefTechLevel.getData({ id: ref.value, level: curValue + 1 }, false);
      return Game.showTip(next ? FW.G_W('提升玩家等级后可继续研究') : FW.G_W('已满级'));
    }
    if (Game.ModelMgr.ModelBaseBuilding.isOpenBuild(ACADEMY)) {
      if (!(await CtrlCondition.checkLimit(ACADEMY, true)))
        await (await Game.CtrlMgr.getCtrlTech())?.showPanelTechLevelUp(ref.value);
      return;
    }
    // It has to be built or repaired first
    place = ACADEMY;
  }
  if (place && (await CtrlCondition.onClickGotoKey(place))) await Game.CtrlMgr.CtrlPowerUp!.hidePanel();
}
