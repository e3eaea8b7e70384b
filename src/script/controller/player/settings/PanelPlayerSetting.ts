/*
 * Shows a list of switches and a list of blocked players in one panel. A `Switch` reads and writes
 * its setting by itself, so the panel only draws it and passes taps on. The blocked players come
 * from the server: the list starts empty and is replaced as a whole by the answer to the first
 * request and by the answer to each unblocking.
 */
import { FW } from '../../../../framework/FW';
import type { CmdBlackInfo } from '../../../../netProto/messages';
import type { ShowRows, ViewAt } from '../../../../uikit';
import { AppGamePanelUsePool } from '../../../base/AppGamePanelUsePool';
import { Game } from '../../../Game';

/**
 * `icon` is the name of a page in the row's controller. `isOn` is asked when the row is drawn, and
 * `turn` gets the new state after a tap.
 */
interface Switch {
  readonly icon: 'yy' | 'sy' | 'yd' | 'lh';
  readonly words: string;
  isOn(): boolean;
  turn(on: boolean): void;
}

/**
 * A function and not a constant, so the words and the choice of switches are those of the moment
 * when the panel opens.
 */
const switches = (): Switch[] => {
  const { CtrlMusic } = Game.CtrlMgr;
  const { ModelPlayer } = Game.ModelMgr;
  const { AppSdk } = Game;
  return [
    {
      icon: 'yy',
      words: FW.G_W('音乐'),
      // Any volume other than 0 counts as on. Switching on sets it to 1, whatever it was before.
      isOn: () => !!CtrlMusic.getMusicVolume(),
      turn: (on) => CtrlMusic.setMusicVolume(on ? 1 : 0),
    },
    {
      icon: 'sy',
      words: FW.G_W('音效'),
      isOn: () => !!CtrlMusic.getSoundVolume(),
      turn: (on) => CtrlMusic.setSoundVolume(on ? 1 : 0),
    },
    {
      icon: 'yd',
      words: FW.G_W('城内单位快速拖动'),
      isOn: () => ModelPlayer.getLastIsQuickDragOpen(),
      turn: (on) => ModelPlayer.setLastIsQuickDragOpen(on),
    },
    ...(AppSdk.isShowLiuhaiSetting() ? [notch] : []),
  ];
};

/** Whether the phone has one is read at the start of the game. */
const notch: Switch = {
  icon: 'lh',
  // A getter, because this object is made when the module loads, while the words are wanted when
  // the row is drawn.
  get words() {
    return FW.G_W('有刘海（重启后生效）');
  },
  isOn: () => Game.AppSdk.getLastLiuhaiSetting(),
  turn(on) {
    const { AppSdk } = Game;
    // Read before the new value is stored, so that the write can't change what it is compared
    // with. The choice is stored in any case; only the hint and the question depend on the
    // difference.
    const before = AppSdk.isLstLiuhaiSetting();
    AppSdk.setLastLiuhaiSetting(on);
    if (on === before) return;
    // Where the app can't restart itself, a hint has to do and no question is asked.
    if (!AppSdk.isCanChangeLiuhaiToRestart()) return Game.showTip(FW.G_W('修改成功，重启才能生效'));
    void Game.CtrlMgr.CtrlTip.showPanelTip({
      tip: FW.G_W('修改成功，重启才能生效。\n是否马上重启？'),
      isDouble: true,
      btn1Text: FW.G_W('否'),
      btn2Text: FW.G_W('是'),
      // Only the right button restarts. After the left one the choice stays stored for the next
      // start.
      rightCallback: () => {
        Game.CtrlMgr.CtrlLoading.showLoading('changeLiuhai');
        AppSdk.doChangeLiuhaiToRestart();
      },
    });
  },
};

/** What the player wants to hear and how he drags, and whom he doesn't want to hear. */
export class PanelPlayerSetting extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelPlayerSetting';

  private fill!: ShowRows<CmdBlackInfo>;

  getPoolUrl() {
    return 'ui://player/组件_角色_个人信息_设置' as const;
  }

  init(): void {
    const { com } = this;
    // The call gives back the function that fills the list, used once here because the set of
    // switches stays the same while the panel is open.
    com.tm('列表_开关').initVirtualList(this, this.renderSwitch)(switches());
    this.fill = com
      .tm('列表_屏蔽')
      .initVirtualList(this, this.renderBlocked)
      .keyedBy(({ cmdBasePlayer }) => cmdBasePlayer.id);
    // Until the answer comes, or if it never does, the panel shows that nobody is blocked.
    this.showBlocked([]);
    void this.request();
  }

  private showBlocked(players: readonly CmdBlackInfo[]): void {
    this.com.tmc('有屏蔽').isOn = players.length > 0;
    this.fill(players);
  }

  private renderSwitch(_index: number, row: ViewAt<'ui://player/组件_角色_开关'>, setting: Switch): void {
    const button = row.tm('组件_按钮');
    const control = button.tmc('按钮_控制');
    row.tmc('icon').selectedPage = setting.icon;
    row.tm('name').text = setting.words;
    control.selectedPage = setting.isOn() ? '打开' : '关闭';
    // The button's page is the state here: it is flipped first, and the setting then follows it.
    button.setClick(this, () => {
      const on = control.selectedPage === '关闭';
      control.selectedPage = on ? '打开' : '关闭';
      setting.turn(on);
    });
  }

  private async request(): Promise<void> {
    const answer = await Game.AppNetwork.sendQuiet('CmdBlackListReqMsg', {}, this);
    if (answer) this.showBlocked(answer.tlCmdBlackInfo);
  }

  private renderBlocked(_index: number, row: ViewAt<'ui://player/组件_角色_屏蔽'>, { cmdBasePlayer }: CmdBlackInfo): void {
    const { gender, headFrameRefId, id, img, name } = cmdBasePlayer;
    row.tm('name').text = name;
    row.tm('组件_玩家头像').updateHead(img, gender, !!headFrameRefId, headFrameRefId);
    row.tm('按钮_解除屏蔽').setClick(this, this.unblock, [id]);
  }

  private async unblock(targetId: bigint): Promise<void> {
    // The answer holds the whole list after the change, so no row is removed by hand. Without an
    // answer the list stays as it was.
    const answer = await Game.AppNetwork.send('CmdBlackOperateReqMsg', { targetId, add: false }, this);
    if (answer) this.showBlocked(answer.tlCmdBlackInfo);
  }
}
