import { FW } from '../../../framework/FW';
import { Game } from '../../../script/Game';
import type { PanelTechLevelUp } from './PanelTechLevelUp';
import type { Needed, Tech, TechLevel } from '../../../script/ref/rows/technology';

/** `type` of technologies that are researched at once. */
export const DEVELOPMENT = 1;
/** That of the centre itself, which most others need. */
export const CENTRE = 'keyanzhongxindengji';

/** What a technology takes to a level; nothing beyond the highest one. */
export const stepOf = (id: number, level: number): TechLevel | undefined =>
  Game.RefMgr.RefTechLevel.getData({ id, level }, false);

export const nextOf = (id: number): TechLevel | undefined => stepOf(id, Game.ModelMgr.ModelTech.levelOf(id) + 1);

export const playerLevel = (): number => Game.ModelMgr.ModelPlayer.getCmdPlayer()?.level ?? 0;

/** What another technology must reach first. Of two, the second one leads. */
export const missingFor = (step: TechLevel | undefined): Needed | undefined =>
  step?.needPlayerTechLevel?.slice(0, 2).findLast(({ level, refId }) => Game.ModelMgr.ModelTech.levelOf(refId) < level);

/** Why the player can't research a level yet, in a few words; nothing if he can. */
export function obstacleTo(step: TechLevel | undefined): string {
  if (!step) return '';
  if (playerLevel() < step.needPlayerLevel) return FW.G_W('需要等级{0}', step.needPlayerLevel);
  const missing = missingFor(step);
  return missing ? FW.G_W('需要{0}{1}级', Game.RefMgr.RefTech.getData(missing.refId)?.name ?? '', missing.level) : '';
}

/** Opens a technology, or tells why it can't be looked at. What else it needs it tells there. */
export async function openTech({ id }: Tech): Promise<PanelTechLevelUp | undefined> {
  const next = nextOf(id);
  if (next && playerLevel() >= next.needPlayerLevel) return Game.CtrlMgr.CtrlTech!.showPanelTechLevelUp(id);
  Game.showTip(next ? FW.G_W('玩家等级{0}级解锁!', next.needPlayerLevel) : FW.G_W('科技升级到最高级'));
  return undefined;
}

/** What every level that was researched is greeted with. */
export function praise(): void {
  Game.AppSdk.sendAdjustEvent('Science_LvUp');
  Game.CtrlMgr.CtrlMusic.playSound('kejishengji');
  Game.showTip(FW.G_W('恭喜获得新科技!'));
}
