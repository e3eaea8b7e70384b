/*
 * Shows a monster's level, power, rewards and remaining time, and lets the player attack it. The
 * request goes out by cell, and its answer supplies only the fighting power; the rest comes from
 * the tapped world item and the tables. Level, rewards, favorites and chat share all go through
 * `getCurJungleLevel`, so that they agree.
 */
import { BigNumberUtil } from '../../../framework/utils/BigNumberUtil';
import { TimeUtil } from '../../../framework/utils/TimeUtil';
import type { CmdWorldJungleNpcExtend, CmdWorldNpcInfoRspMsg } from '../../../netProto/messages';
import { Game } from '../../../script/Game';
import { ModelJungleAttackLevel } from '../../../script/model/ModelJungleAttackLevel';
import type { SharePiece } from '../../../script/model/chat/shares';
import { countdown } from '../../../script/utils/countdown';
import { PanelWorldItemInfoBase } from '../PanelWorldItemInfoBase';
import { showRewards } from '../rewards';
import { levelPieces } from './telling';

/** Tells of a monster that one army can beat. */
export class PanelWorldJungleInfo extends PanelWorldItemInfoBase<CmdWorldJungleNpcExtend, CmdWorldNpcInfoRspMsg> {
  static override readonly __cname: string = 'PanelWorldJungleInfo';

  getPoolUrl() {
    return 'ui://world/组件_世界_野怪信息' as const;
  }

  protected override getCmdWorldExtend(): CmdWorldJungleNpcExtend | undefined {
    return this.worldItem.getCmdWorldJungleNpcExtend();
  }

  /**
   * A `playerId` above 0 marks a monster that belongs to one player. A missing extension counts as
   * 0, so the flag is then false.
   */
  protected override request(): Promise<CmdWorldNpcInfoRspMsg | undefined> {
    // Nobody else may see it
    const virtualJunger = (this.cmdWorldExtend?.playerId ?? 0n) > 0n;
    return Game.AppNetwork.send('CmdWorldNpcInfoReqMsg', { x: this._x, y: this._y, virtualJunger }, this);
  }

  protected override updateView({ fightPower }: CmdWorldNpcInfoRspMsg): void {
    const { _refWorldTypeSkin: skin, _worldType: type, body } = this;
    const level = this.getCurJungleLevel();
    this.loadWorldItemIcon();
    body.tm('文本_名字').text = skin.name;
    body.tm('文本_等级').text = level;
    body.tm('文本_战力').text = BigNumberUtil.shotNumber(fightPower);
    body.tm('文本_描述').text = skin.describe;
    // Type and level together pick the row, so the rewards are those of the level shown, not of
    // the one the map item carries.
    showRewards(body.tm('list'), Game.RefMgr.RefJungleNpc.getData({ type, level })?.dropGoods);
    body.tm('按钮_攻击', '文本_需要数量').text = this.getAttackStamina();
    body.tm('按钮_攻击').setClick(this, () => this.attack(0));
    countdown(this, {
      // Here `refreshTime` is a start, to which the lifetime is added, whereas
      // `PanelWorldFightInfo` counts down to `refreshTime` itself.
      until: () => (this.cmdWorldExtend?.refreshTime ?? 0) + Game.RefMgr.RefJungleConfig.setting('NpcAliveInterval')!,
      tick: (seconds) => (body.tm('文本_时间').text = TimeUtil.timeSec2HMSStr(seconds)),
    });
  }

  /** What it is for this player. */
  private getCurJungleLevel(): number {
    return ModelJungleAttackLevel.instance.getCurJungleLevel(this.worldItem);
  }

  protected override getFavoritesLevel(): number {
    return this.getCurJungleLevel();
  }

  protected override getDataShareParam(): readonly SharePiece[] {
    return levelPieces(this.getCurJungleLevel(), this._refWorldTypeSkin);
  }
}
