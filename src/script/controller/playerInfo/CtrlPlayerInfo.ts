import { only } from '../../../framework/base/only';
import { FW } from '../../../framework/FW';
import { opens } from '../../../framework/gsm/opens';
import type { CmdBasePlayer } from '../../../netProto/messages';
import type { Component, Text } from '../../../uikit';
import { Game } from '../../Game';
import type { NamedLeague } from '../../model/ModelLeague';
import type { ViewPlayerHead } from '../../view/ViewPlayerHead';
import { isSelf } from '../common/rows/players';
import { CtrlImpl } from '../CtrlImpl';
import { PanelPlayerInfo } from './PanelPlayerInfo';
import type { KnownPlayer } from './PanelPlayerInfo';
import { PanelPlayerSelectFlag } from './PanelPlayerSelectFlag';

/** Where a view tells who somebody is. */
type PlayerBlock = Component<{
  children: { lv: Text<never>; name: Text<never>; area: Text<never>; lm_name: Text<never>; 组件_通用_头像: ViewPlayerHead };
  controllers: object;
  moves: never;
}>;

/** What players show of themselves. */
export class CtrlPlayerInfo extends CtrlImpl {
  static override readonly __cname: string = 'CtrlPlayerInfo';

  static get instance(): CtrlPlayerInfo {
    return only(CtrlPlayerInfo);
  }

  /** On the player's first way into the world it leads there, whether he has chosen one or not. */
  showPanelFlagSelect = opens(PanelPlayerSelectFlag, (isToWorld: boolean = false) => isToWorld);

  private open = opens(PanelPlayerInfo);

  /** Opens the card of another player; his own opens nothing. `known` is shown if the server doesn't answer. */
  async showPanel(id: bigint, known?: KnownPlayer, serverId?: number): Promise<void> {
    if (isSelf(id)) return;
    await FW.GamePanelMgr.removeGamePanelByClass(PanelPlayerInfo);
    const isHere = !serverId || serverId === Game.ModelMgr.ModelServer.getEnterServerIdOrPid();
    const told = isHere ? await Game.AppNetwork.send('CmdPlayerBaseInfoReqMsg', { playerId: id }, this) : undefined;
    if (!isHere || told?.canFindPlayers === false) Game.showTip(FW.G_W('非本服玩家'));
    else await this.open({ id, known: told ?? known });
  }

  /** For lists with players of several servers. */
  showPanelByServerId(id: bigint, serverId: number): Promise<void> {
    return this.showPanel(id, undefined, serverId);
  }

  updatePlayerInfo(
    block: PlayerBlock,
    { gender, headFrameRefId, img, level, name, zoneId }: Omit<CmdBasePlayer, 'id'> & { readonly zoneId: number },
    league: NamedLeague = {},
  ): void {
    block.tm('lv').text = `Lv. ${level}`;
    block.tm('name').text = name;
    block.tm('组件_通用_头像').updateHead(img, gender, !!headFrameRefId, headFrameRefId);
    block.tm('area').text = Game.ModelMgr.ModelPlayer.getStringAreaName(zoneId);
    block.tm('lm_name').text = Game.ModelMgr.ModelLeague.getStringLeagueNameAndCodeByLeague(league);
  }
}
