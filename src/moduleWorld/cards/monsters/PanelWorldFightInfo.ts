import { FW } from '../../../framework/FW';
import { BigNumberUtil } from '../../../framework/utils/BigNumberUtil';
import { TimeUtil } from '../../../framework/utils/TimeUtil';
import type { CmdWorldNpcInfoRspMsg } from '../../../netProto/messages';
import { Game } from '../../../script/Game';
import type { SharePiece } from '../../../script/model/chat/shares';
import type { GoodsList } from '../../../script/ref/rows/goods';
import { RefGame } from '../../../script/ref/RefGame';
import { countdown } from '../../../script/utils/countdown';
import { PanelWorldItemInfoBase } from '../PanelWorldItemInfoBase';
import { showRewards } from '../rewards';
import type { Tapped } from '../tapped';
import { levelPieces } from './telling';

export enum PanelWorldFightInfoType {
  /** Behemoth. */
  HONGHUANGJUSHOU,
  /** Camp of travellers. */
  NANMIN,
  /** Beast of the new year. */
  XINNIANRUISHOU,
  /** Beast that comes with an event. */
  RUISHOULINMEN,
  HALLOWEEN_GHOST,
}

const { HALLOWEEN_GHOST, NANMIN, XINNIANRUISHOU } = PanelWorldFightInfoType;

/** Big type of the ghosts, which tells what calling a rally against one takes. */
const GHOSTS = 2400;

const showPies = async (): Promise<unknown> => (await Game.CtrlMgr.getCtrlActivityHalloween())?.showPanelHalloweenPumpkinGift();

/** What the server adds to each of them: a row of the table of its kind, and when it goes, in seconds. */
export interface Enemy {
  readonly refId: number;
  readonly refreshTime: number;
}

/** Base of the cards of enemies for which a league gathers. Their kinds differ in levels, rewards and what a rally costs. */
export abstract class PanelWorldFightInfo<E extends Enemy = Enemy> extends PanelWorldItemInfoBase<E, CmdWorldNpcInfoRspMsg> {
  static override readonly __cname: string = 'PanelWorldFightInfo';

  protected abstract readonly panelType: PanelWorldFightInfoType;
  private _attackConsumeStamina = 0;

  getPoolUrl() {
    return 'ui://world/组件_世界_巨兽信息' as const;
  }

  override init(tapped: Tapped): void {
    super.init(tapped);
    const { body } = this;
    body.tm('按钮_集结', '组件_通用_资源', 'icon').url = this.getConsumeIcon();
    body.tm('按钮_集结').setClick(this, () => this.attacks(1));
  }

  protected override request(): Promise<CmdWorldNpcInfoRspMsg | undefined> {
    return Game.AppNetwork.send('CmdWorldNpcInfoReqMsg', { x: this._x, y: this._y }, this);
  }

  protected override updateView({ fightPower }: CmdWorldNpcInfoRspMsg): void {
    const { _refWorldTypeSkin: skin, body } = this;
    this.cmdWorldExtend = this.getCmdWorldExtend();
    this._attackConsumeStamina = this.setAttackConsumeStamina();
    this.loadWorldItemIcon();
    body.tm('文本_名字').text = skin.name;
    body.tm('文本_等级').text = this.setLevel();
    body.tm('文本_战力').text = BigNumberUtil.shotNumber(fightPower);
    body.tm('文本_描述').text = skin.describe;
    body.tm('按钮_集结', '文本_需要数量').text = this._attackConsumeStamina;
    const rewards = this.setList();
    const ofCamp = rewards ? '难民参与' : '难民非参与';
    body.tmc('类型').selectedPage = this.panelType === NANMIN ? ofCamp : '巨兽';
    showRewards(body.tm('list'), rewards);
    countdown(this, {
      until: () => this.cmdWorldExtend?.refreshTime,
      tick: (seconds) => (body.tm('文本_时间').text = TimeUtil.timeSec2HMSStr(seconds)),
    });
  }

  protected override getDataShareParam(): readonly SharePiece[] {
    return levelPieces(this.setLevel(), this._refWorldTypeSkin);
  }

  // ---- What a rally costs ----

  protected override checkToAttackStamina(): boolean {
    const cost = this._attackConsumeStamina;
    const item = this.consumedItem;
    if (item === undefined) return Game.ModelMgr.ModelPlayer.checkStaminaToCost(cost, true);
    if (Game.ModelMgr.ModelItem.getCountByRefId(item) >= cost) return true;
    Game.showTip(FW.G_W('{0}不足', Game.RefMgr.RefItemDaoJu.getData(item)?.name ?? ''));
    if (this.panelType === HALLOWEEN_GHOST) void showPies();
    return false;
  }

  /** Nothing where stamina pays. */
  private get consumedItem(): number | undefined {
    const { RefMythBenevolentConfig, RefWorldBigType } = Game.RefMgr;
    if (this.panelType === XINNIANRUISHOU) return RefMythBenevolentConfig.setting('attackConsume')?.[0]?.refId;
    return this.panelType === HALLOWEEN_GHOST ? RefWorldBigType.getData(GHOSTS)?.consumeItem?.[0]?.refId : undefined;
  }

  protected setAttackConsumeStamina(): number {
    return this.getAttackStamina();
  }

  protected getConsumeIcon(): string {
    return RefGame.resPathTiliSm;
  }

  // ---- What its kinds differ in ----

  /** The level that it has for this player. */
  protected setLevel(): number {
    return Game.RefMgr.RefRefugeeLevel.getData(this.cmdWorldExtend?.refId ?? 0)?.level ?? 1;
  }

  /** What the player can win, if anything. */
  protected setList(): GoodsList | undefined {
    return undefined;
  }
}
