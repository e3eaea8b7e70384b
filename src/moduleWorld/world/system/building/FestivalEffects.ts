import { clock, tween } from '../../../../engine';
import { FW } from '../../../../framework/FW';
import { NetSocket } from '../../../../framework/net/NetSocket';
import type { CmdLanterEnvoyRewardBroMsg, CmdSpringFestivalFireWorksBroMsg } from '../../../../netProto/messages';
import { Game } from '../../../../script/Game';
import { playOver } from './playOver';
import type { SystemWorldBuilding } from './SystemWorldBuilding';

const LANTERNS = 'ui://soldier_datinpc/com_effect_daodabpc_play';
const FIREWORKS = 'ui://effect_huodong_xinnian/组件_世界_春节烟花特效';

// Milliseconds
const FIREWORKS_LAST = 6000;
const FADE = 1000;

/** What all who look on see when players do something at festivals. */
export class FestivalEffects {
  constructor(private readonly system: SystemWorldBuilding) {
    const { msgEventProxy } = NetSocket;
    msgEventProxy.addListener('CmdLanterEnvoyRewardBroMsg', this, this.receiveMsgLantern);
    msgEventProxy.addListener('CmdSpringFestivalFireWorksBroMsg', this, this.playSpringFestivalFireEff);
  }

  destroy(): void {
    NetSocket.msgEventProxy.removeCallerListener(this);
    clock.clearAll(this);
  }

  private receiveMsgLantern({ cmdLanternEnvoyReward: reward }: CmdLanterEnvoyRewardBroMsg): void {
    const goods = reward?.cmdGoodsList?.tlCmdGoods ?? [];
    const names = goods.map(({ number, refId }) => FW.G_W('{0}*{1}', Game.RefMgr.RefGoods.getRef(refId)?.name ?? '', number));
    if (names.length) Game.showTip(FW.G_W('获得{0},请到背包使用', names.join(',')));
    if (reward?.lanternEnvey) this.showLanterns(reward.lanternEnvey.minX, reward.lanternEnvey.minY);
  }

  showLanterns(gx: number, gy: number): void {
    void playOver(this.system, this.system.getSubBuild(gx, gy), LANTERNS);
  }

  private playSpringFestivalFireEff({ cmdWorldPosition: { x, y } }: CmdSpringFestivalFireWorksBroMsg): void {
    void playOver(this.system, this.system.getSubBuild(x, y), FIREWORKS, (view, leave) =>
      clock.once(FIREWORKS_LAST, this, () => tween(view, { alpha: 0 }, FADE, { done: leave })),
    );
  }
}
