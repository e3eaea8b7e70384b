/*
 * Describes three races, by level, by the power of heroes and by soldier parts, and leaves the
 * page itself to TabRace. Each class supplies one race object with its texts, its two tables and
 * its calls to the server. The three answers name their lists and values differently, and ask
 * brings them into one form of racers, own ranking, chests and own value. An answer that did not
 * come is passed on as it is. The tables stand behind functions, so they are read when the page
 * wants them and not when the tab is made.
 */
import { FW } from '../../framework/FW';
import { BigNumberUtil } from '../../framework/utils/BigNumberUtil';
import { CmdRankType } from '../../netProto/CmdInterface';
import type { HubButton } from '../../script/controller/ActivityCommon/hubButtons';
import { EventCenterEventType } from '../../script/controller/EventCenter';
import { Game } from '../../script/Game';
import { QUESTION, TabRace } from './TabRace';
import type { Race } from './TabRace';

/**
 * Puts the number into the text, so 11 gives 11级 before any translation.
 */
const levelOf = (level: number): string => FW.G_W('{0}级', level);
const short = (power: number | string): string => BigNumberUtil.shotNumber(power);

/** By the level of players. */
export class TabActivityRankLevel extends TabRace {
  static override readonly __cname: string = 'TabActivityRankLevel';

  /**
   * Being a field of the subclass, this is set only after the constructor of TabRace has run, so
   * that constructor must not read it.
   */
  protected readonly race: Race = {
    type: CmdRankType.player_level,
    name: FW.G_W('等级排行榜'),
    title: FW.G_W('等级奖励'),
    least: levelOf,
    places: () => Game.RefMgr.RefRankPlayerLevel.getTlRef().map(({ data }) => data),
    // needs is in the same unit as own in the answer below, here a level; label is only for show.
    milestones: () =>
      Game.RefMgr.RefRankPlayerLevelBox.getTlRef().map(({ data: { level, reward } }) => ({
        needs: level,
        label: `Lv. ${level}`,
        reward,
      })),
    // The answer has no level of the player's own, so own is read from the player model, which
    // must be loaded by then. No shown is given, as the other two races do.
    async ask(caller) {
      const answer = await Game.AppNetwork.sendQuiet('CmdRankPlayerLevelListReqMsg', QUESTION, caller);
      return (
        answer && {
          racers: answer.tlCmdRankingListPlayerLevelInfo.map(({ cmdRankPlayerInfo: info, level }) => ({
            info,
            value: levelOf(level),
          })),
          myRanking: answer.myRanking,
          boxes: answer.tlCmdRankReward,
          own: Game.ModelMgr.ModelPlayer.getCmdPlayer()!.level,
        }
      );
    },
    // The list above is asked for with sendQuiet, a claim goes through send.
    claim: (refId, caller) => Game.AppNetwork.send('CmdRankPlayerLevelRewardReqMsg', { refId }, caller),
  };

  /**
   * As own comes from the player model, it can change while the page is open without a new answer,
   * so a level up renews the view. The other races get their own value from the server and need no
   * such listener.
   */
  override init(button: HubButton): void {
    super.init(button);
    Game.addListener(EventCenterEventType.playerLvUp, this, this.updateView);
  }
}

/** By the prowess of all their heroes. */
export class TabActivityRankHero extends TabRace {
  static override readonly __cname: string = 'TabActivityRankHero';

  protected readonly race: Race = {
    type: CmdRankType.hero_fight_power,
    name: FW.G_W('英雄排行榜'),
    title: FW.G_W('英雄总战力:'),
    least: short,
    places: () => Game.RefMgr.RefRankHero.getTlRef().map(({ data }) => data),
    // Number makes needs fit for reckoning, while the label shortens the power as the table gives
    // it.
    milestones: () =>
      Game.RefMgr.RefRankHeroBox.getTlRef().map(({ data: { fightPower, reward } }) => ({
        needs: Number(fightPower),
        label: short(fightPower),
        reward,
      })),
    // One fightPower serves twice: as a number in own, and shortened in shown.
    async ask(caller) {
      const answer = await Game.AppNetwork.sendQuiet('CmdRankHeroFightPowerReqMsg', QUESTION, caller);
      return (
        answer && {
          racers: answer.tlCmdRankingListHeroFightPowerInfo.map(({ cmdRankPlayerInfo: info, fightPower }) => ({
            info,
            value: short(fightPower),
          })),
          myRanking: answer.myRanking,
          boxes: answer.tlCmdRankReward,
          own: Number(answer.fightPower),
          shown: short(answer.fightPower),
        }
      );
    },
    claim: (refId, caller) => Game.AppNetwork.send('CmdRankHeroFightPowerRewardReqMsg', { refId }, caller),
  };
}

/** By the parts that their soldiers carry. */
export class TabActivityRankSoldierCompoment extends TabRace {
  static override readonly __cname: string = 'TabActivityRankSoldierCompoment';

  protected readonly race: Race = {
    type: CmdRankType.soldier_compoment,
    name: FW.G_W('装备排行榜'),
    title: FW.G_W('士兵装备等级:'),
    least: levelOf,
    places: () => Game.RefMgr.RefRankSoldierCompoment.getTlRef().map(({ data }) => data),
    // The table and the answer both speak of one sum over the parts, so needs and own can be
    // compared directly.
    milestones: () =>
      Game.RefMgr.RefRankSoldierCompomentBox.getTlRef().map(({ data: { reward, soldierCompomentLevel } }) => ({
        needs: soldierCompomentLevel,
        label: levelOf(soldierCompomentLevel),
        reward,
      })),
    // total appears in three forms: with 级 for the racers, bare in own, and as a plain string in
    // shown. A player without parts thus reads 0 and not an empty text.
    async ask(caller) {
      const answer = await Game.AppNetwork.sendQuiet('CmdRankSoldierCompomentReqMsg', QUESTION, caller);
      return (
        answer && {
          racers: answer.tlCmdRankingSoldierCompomentInfo.map(({ cmdRankPlayerInfo: info, total }) => ({
            info,
            value: levelOf(total),
          })),
          myRanking: answer.myRanking,
          boxes: answer.tlCmdRankReward,
          own: answer.total,
          shown: String(answer.total),
        }
      );
    },
    claim: (refId, caller) => Game.AppNetwork.send('CmdRankSoldierCompomentRewardReqMsg', { refId }, caller),
  };
}
