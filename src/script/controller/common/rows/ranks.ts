import { FW } from '../../../../framework/FW';
import { opens } from '../../../../framework/gsm/opens';
import type { Component } from '../../../../uikit';
import { Game } from '../../../Game';
import type { Received } from '../../tip/rewards/Received';
import { PanelRewardList } from '../ranks/PanelRewardList';
import { childOf, turn, write } from './children';
import { goodsRows, showRewards } from './goods';
import { isSelf, playerRows } from './players';
import type { ShownPlayer } from './players';

const MEDALS = ['1', '2', '3'];
const NO_MEDAL = '其他';

/** Rows of rankings, and of what places in them are worth. */
export const rankRows = {
  /** What the places of a ranking are worth. */
  showPanelRewardList: opens(PanelRewardList),

  /** The first three have medals; 0 and below mean no place at all. */
  loadRankItemRank(item: Component, rank: number): void {
    const page = MEDALS[rank - 1] ?? NO_MEDAL;
    turn(childOf(item, '组件_排名'), '排名', page);
    turn(item, '排名', rank > 0 ? page : '无');
    for (const name of ['文本_排名', '文本_排名当前']) write(item, name, rank > MEDALS.length ? rank : '');
  },

  loadRankItemBg(item: Component, isOwn: boolean): void {
    for (const part of [childOf(item, '组件_背景'), item]) turn(part, '自己', isOwn);
  },

  renderItemRank1(item: Component, player: ShownPlayer, rank: number, desc: string, value: string | number): void {
    rankRows.loadRankItemBg(item, isSelf(player.id));
    rankRows.loadRankItemRank(item, rank);
    write(item, '文本_数值', value);
    if (desc) write(item, '文本_描述', desc);
    playerRows.loadPlayer(item, player);
  },

  renderItemRank(
    item: Component,
    player: ShownPlayer,
    rank: number,
    desc: string,
    value: string | number,
    worldZoneId: number,
  ): void {
    rankRows.renderItemRank1(item, player, rank, desc, value);
    write(item, '文本_地区', Game.ModelMgr.ModelPlayer.getStringAreaName(worldZoneId));
    turn(item, '信息', '地区');
  },

  renderItemRankInfo(
    item: Component,
    player: ShownPlayer,
    rank: number,
    desc: string,
    value: string | number,
    info: string,
  ): void {
    rankRows.renderItemRank1(item, player, rank, desc, value);
    write(item, '文本_信息', info);
    turn(item, '信息', '文本');
  },

  renderItemRankHero(item: Component, playerId: bigint, owner: string, rank: number, desc: string): void {
    rankRows.loadRankItemBg(item, isSelf(playerId));
    rankRows.loadRankItemRank(item, rank);
    if (desc) write(item, '文本_描述', desc);
    write(item, '文本_所属', owner);
  },

  /** What places are worth, beside a medal or their numbers. */
  renderListItemReward(item: Component, start: number, end: number, rewards: readonly Received[]): void {
    const places = placesOf(start, end);
    const hasMedal = MEDALS.includes(places);
    turn(childOf(item, '组件_排名'), '排名', hasMedal ? places : NO_MEDAL);
    write(item, '文本_排名', hasMedal ? '' : places);
    showRewards(item, 'rewardList', rewards);
  },

  /** The same under a title. An end below 0 means all places after the first one. */
  renderListItemRankReward(item: Component, start: number, end: number, rewards: readonly Received[]): void {
    const title = end < 0 ? FW.G_W('第{0}名之后奖励', start) : FW.G_W('第{0}名奖励', placesOf(start, end));
    write(item, '文本_标题', title);
    goodsRows.loadListItemReward(item, rewards);
  },
};

const placesOf = (start: number, end: number): string => (start === end ? String(start) : FW.G_W('{0}-{1}', start, end));
