import type { CmdLeagueMass } from '../../netProto/messages';
import { childOf, fill, write } from '../../script/controller/common/rows/children';
import { Game } from '../../script/Game';
import type { ViewBuildWorldItem } from '../../script/view/faces/ViewBuildWorldItem';
import type { Component } from '../../uikit';

/** What a rally is for, as its list and its own screen are told. */
type Target = Pick<CmdLeagueMass, 'cmdLeagueTargetPlayerInfo' | 'worldType' | 'x' | 'y'>;

/** Shows what stands there, its name and its place. Cities look as their players want. */
export function showTarget(view: Component, { cmdLeagueTargetPlayerInfo: player, worldType, x, y }: Target): void {
  const picture = childOf(childOf(view, '组件_展台')!, '组件_通用_建筑_世界') as ViewBuildWorldItem;
  const skin = player && Game.ModelMgr.ModelWorldItem.getSkinRefIdBySkin(player.baseSkinRefId);
  picture.updateByRefId(skin || worldType);
  picture.updateScale(worldType);
  write(view, '文本_目标名字', player?.name ?? Game.RefMgr.RefWorldType.getData(worldType)?.name ?? '');
  fill(view, '文本_坐标', { x, y });
}

export async function goToTarget({ x, y }: Target): Promise<void> {
  (await Game.CtrlMgr.getCtrlWorld())?.doGoWorldScene(x, y);
}
