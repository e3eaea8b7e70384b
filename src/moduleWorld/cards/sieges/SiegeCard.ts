import type { CmdWorldCapitalExtend } from '../../../netProto/messages';
import { turn, write } from '../../../script/controller/common/rows/children';
import { Game } from '../../../script/Game';
import { PanelWorldItemInfoBase } from '../PanelWorldItemInfoBase';
import type { ActionIndex } from '../PanelWorldItemInfoBase';
import type { Tapped } from '../tapped';
import { isMyLeague } from '../../../script/controller/common/rows/players';

/** Milliseconds. */
export const SECOND = 1000;

/** Pages of "状态", whatever language the player reads. */
export type SiegeState = '和平' | '占领中' | '争夺';

/** What the server tells of the capital and of its towns alike. `time` is when `status` changes, in seconds. */
type Besieged = Pick<CmdWorldCapitalExtend, 'serverId' | 'status' | 'time'>;

/** Base of the cards of the capital and its towns, for which leagues fight, or servers while they are at war. */
export abstract class SiegeCard<E extends Besieged, A extends object> extends PanelWorldItemInfoBase<E, A> {
  static override readonly __cname: string = 'SiegeCard';

  override _explainKey = 'huangchengzhengduozhan';
  /** Told to players without a league. */
  protected abstract readonly joinTip: string;

  override init(tapped: Tapped): void {
    super.init(tapped);
    write(this.body, '文本_名字', this._refWorldType.name);
    this.loadPos();
    this.setBtnClick('按钮_攻击', this.attack, [0]);
    this.setBtnClick('按钮_集结', this.attacks, [0]);
    this.setBtnClick('按钮_增援', this.onClickGoHelp);
    this.setBtnClick('按钮_排名', this.onClickRank);
  }

  protected abstract onClickRank(): unknown;

  protected override checkToAttack(goOn: () => unknown, index: ActionIndex): void {
    if (Game.ModelMgr.ModelLeague.isHaveLeague()) super.checkToAttack(goOn, index);
    else Game.showTip(this.joinTip);
  }

  /** Which server's it is, while that matters more than the league. */
  protected get server(): string | undefined {
    const { ModelCrossService: war, ModelServer } = Game.ModelMgr;
    if (!war.isStateFight()) return undefined;
    return ModelServer.getServerInfoById(war.getServerIdOrWorldServerId(this.cmdWorldExtend?.serverId))?.name ?? '';
  }

  protected showLeague(name: string, badge: string): void {
    turn(this.body, '归属', name ? '有' : '无');
    write(this.body, '文本_联盟', name);
    this.showBadge(badge);
  }

  /** Friends can reinforce it, all others attack it, unless there is peace. */
  protected showState(state: SiegeState, isAlly: boolean): void {
    const { body } = this;
    turn(body, '状态', state);
    turn(body, '可攻击', state !== '和平');
    turn(body, '同盟', state !== '和平' && isAlly);
  }

  /** During a war it is the server that counts. */
  protected isAlly(leagueId: bigint, isWar = Game.ModelMgr.ModelCrossService.checkIsOpen()): boolean {
    const { ModelCrossService: war, ModelLeague } = Game.ModelMgr;
    return isWar ? ModelLeague.isHaveLeague() && war.isMyServerId(this.cmdWorldExtend?.serverId) : isMyLeague(leagueId);
  }
}
