/*
 * Lets the player file a place under one of three kinds and sends it to the server. init receives
 * the place without a kind, choose keeps the kind and shows it, and add joins the two.
 */
import { FW } from '../../framework/FW';
import { CmdBookmarkType } from '../../netProto/CmdInterface';
import type { CmdBookmark } from '../../netProto/messages';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';

/**
 * Ties each button to its page and to the type sent. The first entry is the one chosen at the
 * start.
 */
const KINDS = [
  { button: '按钮_默认', page: '默认', type: CmdBookmarkType.Default },
  { button: '按钮_朋友', page: '朋友', type: CmdBookmarkType.Friend },
  { button: '按钮_敌人', page: '敌人', type: CmdBookmarkType.Enermy },
] as const;

type Kind = (typeof KINDS)[number];

/** Notes a place, as one of three kinds. */
export class PanelFavoritesOperate extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelFavoritesOperate';

  private place!: Omit<CmdBookmark, 'cmdBookmarkType'>;
  private kind: Kind = KINDS[0];

  getPoolUrl() {
    return 'ui://world2/组件_收藏夹_操作界面' as const;
  }

  init(place: Omit<CmdBookmark, 'cmdBookmarkType'>): void {
    this.place = place;
    for (const kind of KINDS) this.com.tm(kind.button).setClick(this, this.choose, [kind]);
    this.com.tm('按钮_确认').setClick(this, this.add);
    // Sets field and page together, so both start from the same kind.
    this.choose(KINDS[0]);
  }

  private choose(kind: Kind): void {
    this.kind = kind;
    this.com.tmc('选择状态').selectedPage = kind.page;
  }

  private async add(): Promise<void> {
    const bookmark = { ...this.place, cmdBookmarkType: this.kind.type };
    // Without an answer the panel stays open and shows no success, so the player can confirm
    // again.
    if (!(await Game.AppNetwork.send('CmdBookmarkAddReqMsg', bookmark, this))) return;
    Game.showTip(FW.G_W('成功加入收藏夹'));
    await this.closePanel();
  }
}
