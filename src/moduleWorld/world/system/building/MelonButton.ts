import { FW } from '../../../../framework/FW';
import type { CmdWorldWatermelonExtend } from '../../../../netProto/messages';
import { isSelf } from '../../../../script/controller/common/rows/players';
import type { WorldItem } from '../../../../script/controller/worldCommon/WorldItem';
import { Game } from '../../../../script/Game';
import type { ViewAt } from '../../../../uikit';
import { Pinned } from './Pinned';

const BUTTON = 'ui://world/组件_世界_西瓜田操作';
const ABOVE = 50;

/** What a field of melons wants, by `status`: nothing while it is empty. */
const STEPS = [undefined, '浇水', '施肥', '采摘'] as const;

/** Each step helps once. Ripe melons also go to the first who steals them. */
function isOpen({ manureTimes, playerId, status, stealPlayerId, waterTimes }: CmdWorldWatermelonExtend): boolean {
  const step = STEPS[status];
  if (step === '采摘') return isSelf(playerId) || stealPlayerId <= 0n;
  return isSelf(playerId) && (step === '浇水' ? waterTimes : manureTimes) < 1;
}

/** Lets players help their melons grow, and pick them. */
export class MelonButton extends Pinned {
  offer(item: WorldItem, x: number, y: number): void {
    const field = item.getCmdWorldWatermelonExtend();
    const step = field && STEPS[field.status];
    if (!step || !isOpen(field)) return this.remove();
    const view = this.show(BUTTON, x, y - ABOVE) as ViewAt<typeof BUTTON> | undefined;
    if (!view) return;
    view.tmc('状态').selectedPage = step;
    view.tm('按钮_操作').setClick(this, this.work, [item, view]);
  }

  private async work(item: WorldItem, view: ViewAt<typeof BUTTON>): Promise<void> {
    const { minX: x, minY: y, worldType } = item.getCmdWorldPoint();
    const { playerId, status } = item.getCmdWorldWatermelonExtend()!;
    if (!isSelf(playerId)) return Game.CtrlMgr.CtrlWorld!.testCmdMarch(x, y, worldType);
    const moves = view.getTransition('t0');
    // He has tapped it already
    if (moves.playing) return;
    await new Promise<void>((resolve) => moves.play(resolve));
    if (STEPS[status] !== '采摘') {
      if (await Game.AppNetwork.send('CmdActivityWatermelonSpeedReqMsg', { x, y })) Game.showTip(FW.G_W('加速成功'));
      return;
    }
    const answer = await Game.AppNetwork.send('CmdActivityWatermelonHarvestReqMsg', { x, y });
    if (answer) void Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList.tlCmdGoods);
  }
}
