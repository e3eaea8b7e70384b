import { FW } from '../../framework/FW';
import { Game } from '../../script/Game';
import { RefGame } from '../../script/ref/RefGame';
import type { ViewAt } from '../../uikit';

/** Why the player can't enter the next era yet, in a few words; nothing if he can. */
export function obstacleToEra(isEraDone: boolean): string {
  const { ModelPlayer } = Game.ModelMgr;
  const next = ModelPlayer.eraAt(1);
  if (!next) return FW.G_W('当前已经是最高时代！');
  const { level = 1 } = ModelPlayer.getCmdPlayer() ?? {};
  if (level < next.needLevel) return FW.G_W('玩家等级{0}级解锁', next.needLevel);
  return isEraDone ? '' : FW.G_W('暂未达到目标');
}

/** Tells of the player's era and of the next one. */
export function showEras(view: Pick<ViewAt<'ui://taskSocialTime/组件_任务_篇章帮助'>, 'tm' | 'tmc'>): void {
  const { ModelPlayer } = Game.ModelMgr;
  const [own, next] = [ModelPlayer.eraAt(), ModelPlayer.eraAt(1)];
  view.tmc('最高时代').isOn = !next;
  const shown = next
    ? ([
        ['当前时代', own],
        ['下一时代', next],
      ] as const)
    : ([['最高时代', own]] as const);
  for (const [name, row] of shown) {
    view.tm(`图片_${name}`).url = RefGame.urlOf(row?.image);
    view.tm(`文本_${name}`).text = row?.name ?? '';
    view.tm(`文本_${name}描述`).text = row?.desc ?? '';
    view.tm(`文本_${name}效果`).text = row?.effectDesc ?? '';
  }
}
