import { loader } from '../../../engine';
import { EventType } from '../../../framework/cache/GameCache';
import { GameCacheMgr } from '../../../framework/cache/GameCacheMgr';
import { FW } from '../../../framework/FW';
import { BigNumberUtil } from '../../../framework/utils/BigNumberUtil';
import { AppGameScene } from '../../base/AppGameScene';
import { Game } from '../../Game';
import { RefGame } from '../../ref/RefGame';

/** The view's largest picture; without it the scene would open on nothing. */
const BACKDROP = `${RefGame.resPath}backdrops/hall.webp`;

/** What a role has, and the ways out. */
export class SceneMainCity extends AppGameScene {
  static override readonly __cname: string = 'SceneMainCity';

  private readonly player = GameCacheMgr.instance.getCache('CmdPlayer');

  override getComUrl() {
    return 'ui://mainCity/组件_主城' as const;
  }

  override async initAsync(): Promise<void> {
    await loader.load(BACKDROP);
    this.com = await this.createViewCom(this.getComUrl());
  }

  init(): void {
    const { com, player } = this;
    com.toFull().toParent(this.container);
    FW.adjustViewFullPhone(com);
    com.tm('按钮_角色管理').setClick(this, this.openRoles);
    com.tm('按钮_返回登录').setClick(this, this.leave);
    player.eventProxy.addListener(EventType.onChange, this, this.showPlayer);
    this.showPlayer();
  }

  override release(): void {
    this.recoverViewCom();
  }

  private showPlayer(): void {
    const player = this.player.get();
    // The player is leaving
    if (!player) return;
    const { com } = this;
    com.tm('文本_名字').text = player.name;
    com.tm('文本_等级').text = String(player.level);
    com.tm('文本_服务器').text = Game.ModelMgr.ModelServer.getSelectServerInfo()?.name ?? '';
    com.tm('文本_金币').text = BigNumberUtil.shotNumber(player.gold);
    com.tm('文本_钻石').text = BigNumberUtil.shotNumber(player.diamond);
  }

  private openRoles(): void {
    void Game.CtrlMgr.CtrlServer.showPanelPlayerServerList();
  }

  private leave(): void {
    void Game.GameUtil.exitGameToLogin();
  }
}
