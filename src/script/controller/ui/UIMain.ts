/*
 * Shows the player's head, name, level, server, money and fighting power over the city, with
 * buttons for building, roles and the way back to login. The player cache is the source: `init`
 * draws once and then redraws on each change. Listeners are attached in `init` and detached in
 * `release`, so the two must stay in step.
 */
import { FW } from '../../../framework/FW';
import { EventType } from '../../../framework/cache/GameCache';
import { GameCacheMgr } from '../../../framework/cache/GameCacheMgr';
import { GameUI } from '../../../framework/gsm/GameUI';
import { BigNumberUtil } from '../../../framework/utils/BigNumberUtil';
import { Game } from '../../Game';
import { RefGame } from '../../ref/RefGame';
import { EventCenterEventType } from '../EventCenter';

/** What a player needs over his city, until the HUD has all its parts. */
export class UIMain extends GameUI {
  static override readonly __cname: string = 'UIMain';

  private readonly player = GameCacheMgr.instance.getCache('CmdPlayer');

  getComUrl() {
    return 'ui://main/组件_主UI' as const;
  }

  init(): void {
    const { com } = this;
    com.toFull().toParent(this.container);
    FW.adjustViewFullPhone(com);
    com.tm('按钮_建造').setClick(this, this.build);
    com.tm('按钮_角色管理').setClick(this, this.openRoles);
    com.tm('按钮_返回登录').setClick(this, this.leave);
    // Reports later changes only, hence the direct call that follows for what the cache already
    // holds.
    this.player.eventProxy.addListener(EventType.onChange, this, this.showPlayer);
    this.showPlayer();
    // Ties this UI to the city scene: the event's value goes straight to `setVisible`.
    Game.addListener(EventCenterEventType.updateMainCitySceneVisible, this, this.setVisible);
  }

  override release(): void {
    // Two separate emitters hold this object, so both must let go of it, or a change would still
    // call into a released UI.
    Game.removeCallerListener(this);
    this.player.eventProxy.removeCallerListener(this);
  }

  private showPlayer(): void {
    const player = this.player.get();
    // The player is leaving
    if (!player) return;
    const { com } = this;
    com.tm('组件_头像').updateHead(RefGame.headUrlParse(player.img, player.gender), player.gender, false);
    com.tm('文本_名字').text = player.name;
    com.tm('文本_等级').fill({ level: player.level });
    com.tm('文本_服务器').text = Game.ModelMgr.ModelServer.getSelectServerInfo()?.name ?? '';
    com.tm('文本_金币').text = BigNumberUtil.shotNumber(player.gold);
    com.tm('文本_钻石').text = BigNumberUtil.shotNumber(player.diamond);
    com.tm('文本_战斗力').text = BigNumberUtil.shotNumber(player.fightPower);
  }

  private build(): void {
    void Game.CtrlMgr.CtrlBuildingBuild.showPanelBuildingBuild();
  }

  private openRoles(): void {
    void Game.CtrlMgr.CtrlServer.showPanelPlayerServerList();
  }

  private leave(): void {
    void Game.GameUtil.exitGameToLogin();
  }
}
