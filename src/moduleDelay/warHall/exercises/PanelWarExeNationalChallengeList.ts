/*
 * Lists opponents, each with a button that starts a fight. The answer brings players in full but
 * robots merely as row ids, so robots are rebuilt in the shape of players and one row renderer
 * serves both. `updateView` replaces the rows and the count of used attempts together, and it runs
 * when the panel becomes top, on the refresh button and through `renews`. A click on a row passes
 * that count and the current theme to `duel`.
 */
import { BigNumberUtil } from '../../../framework/utils/BigNumberUtil';
import type { CmdRankingListPlayerLevelInfo } from '../../../netProto/messages';
import { AppGamePanelUsePool } from '../../../script/base/AppGamePanelUsePool';
import type { Rival } from '../../../script/controller/worldCommon/marching';
import { Game } from '../../../script/Game';
import type { ShowRows, ViewAt } from '../../../uikit';
import { duel } from './duel';
import type { Theme } from './duel';
import { renews } from '../../../script/utils/renews';

interface Opponent {
  readonly player: CmdRankingListPlayerLevelInfo;
  readonly fightPower: string;
  readonly point: number;
}

/** Robots have no place in any ranking. */
const NO_PLACE = -100;

/** Those whom the player can challenge now. */
export class PanelWarExeNationalChallengeList extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelWarExeNationalChallengeList';

  /**
   * The object is kept and not its number: the national panel passes itself, and its `type` can
   * change with a later answer.
   */
  private theme!: Theme;
  /**
   * Attempts used, not left; `duel` subtracts them from the maximum. It is 0 until the first
   * answer.
   */
  private attackTimes = 0;
  private showOpponents!: ShowRows<Opponent>;

  getPoolUrl() {
    return 'ui://warHall/组件_战争演习_挑战列表' as const;
  }

  init(theme: Theme): void {
    const { com } = this;
    this.theme = theme;
    com.tm('按钮_刷新').setClick(this, this.updateView);
    this.showOpponents = com
      .tm('list')
      .initVirtualList(this, this.renderRow)
      .keyedBy(({ player }) => player.cmdRankPlayerInfo.id);
    this.showOpponents();
    renews(this, this.updateView);
  }

  override becomeTop(): void {
    void this.updateView();
  }

  private async updateView(): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdExerciseNationalBatterListReqMsg', {}, this);
    // Without an answer the old rows and the old count stay as they are.
    if (!answer) return;
    const { com } = this;
    const most = Game.RefMgr.RefExerciseConfig.setting('exerciseNationalMaxAttackTimes') ?? 0;
    const players = answer.tlCmdExerciseNationalRankItem.map(
      ({ cmdRankingListPlayerLevelInfo: player, fightPower, point }): Opponent => ({ player, fightPower, point }),
    );
    this.attackTimes = answer.attackTimes;
    // With a maximum of 5, 3 used attempts show 2, and 6 used ones show 0 instead of -1.
    com.tm('文本_挑战次数').fill({ num: Math.max(0, most - answer.attackTimes) });
    // Robots follow the players. `flatMap` lets `robotOf` drop an id without a row by returning an
    // empty array.
    this.showOpponents([...players, ...answer.tlRobotRefId.flatMap(robotOf)]);
  }

  private renderRow(
    _index: number,
    row: ViewAt<'ui://warHall/组件_战争演习_对手'>,
    { fightPower, player, point }: Opponent,
  ): void {
    const { headFrame, id, img, name } = player.cmdRankPlayerInfo;
    const head = row.tm('组件_通用_玩家头像');
    head.updateHead(img, 1, !!headFrame, headFrame);
    head.setClick(this, () => Game.CtrlMgr.CtrlWarHall!.showPanelExercisePlayerFomation(player));
    const rival = { name, icon: img, fightPower, player: { gender: 1, headFrameRefId: headFrame } };
    row.tm('文本_名称').text = name;
    row.tm('文本_战力').text = BigNumberUtil.shotNumber(fightPower);
    row.tm('文本_积分').text = point;
    row.tm('按钮_挑战').setClick(this, this.challenge, [id, rival]);
  }

  /**
   * The row binds just the opponent. Attempts and theme are read at the click, so an update since
   * the row was drawn counts.
   */
  private challenge(targetPlayerId: bigint, rival: Rival): Promise<void> {
    const { attackTimes, theme } = this;
    return duel(this, { type: theme.type, attackTimes, targetPlayerId, rival });
  }
}

/**
 * The row id becomes a bigint because it serves as the key of the list and as `targetPlayerId`,
 * like the id of a player. A robot's head opens the same formation panel, where `NO_PLACE` reads
 * as unranked.
 */
function robotOf(refId: number): Opponent[] {
  const robot = Game.RefMgr.RefExerciseNationalNpc.getData(refId);
  if (!robot) return [];
  const { fightPower, headFrameRefId: headFrame, id, img, level, name, point } = robot;
  const cmdRankPlayerInfo = { id: BigInt(id), name, img, headFrame, zoneId: 0, ranking: NO_PLACE };
  return [{ player: { cmdRankPlayerInfo, level }, fightPower, point }];
}
