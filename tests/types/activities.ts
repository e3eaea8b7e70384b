// Nothing here runs: the type check fails when one of these slips passes.
import { expectTypeOf } from 'vitest';
import type { GamePanelMgr } from '../../src/framework/gsm/GamePanelMgr';
import { GamePanelUsePool } from '../../src/framework/gsm/GamePanelUsePool';
import { GameScene } from '../../src/framework/gsm/GameScene';
import { GameTab } from '../../src/framework/gsm/GameTab';
import { TabParam } from '../../src/framework/gsm/TabParam';
import type { UIObject, ViewAt } from '../../src/uikit';

const BOX = 'ui://common/组件_通用提示弹窗';

/** Bases of the game know no view and no parameter. */
abstract class AppPanel extends GamePanelUsePool {
  override async initWrap(param?: unknown): Promise<void> {
    await super.initWrap(param);
    expectTypeOf(this.com.tm('按钮_关闭')).toEqualTypeOf<UIObject | undefined>();
  }
}

class PanelTip extends AppPanel {
  static override readonly __cname: string = 'PanelTip';
  override isUnique = false;

  getPoolUrl() {
    return 'ui://common/组件_通用提示弹窗' as const;
  }

  init(param: { text: string }): void {
    this.com.tm('组件_内容', '文本_提示内容').text = param.text;
    this.com.tm('按钮_确定').setClick(this, this.choose, [1]);
    // @ts-expect-error a child
    this.com.tm('按钮_确认');
    this.addTabMgr([new TabParam(TabGoods, '商品', { shopId: 1 }, (tab) => tab.buy()), new TabParam(TabHelp)]);
    // @ts-expect-error the tab's parameter is missing
    this.addTabMgr([new TabParam(TabGoods)]);
    // @ts-expect-error another parameter
    this.addTabMgr([new TabParam(TabGoods, '商品', { shop: 1 })]);
  }

  choose(_answer: number): void {}
}

class TabGoods extends GameTab {
  static override readonly __cname: string = 'TabGoods';
  declare readonly parent: PanelTip;

  init(_param: { shopId: number }): void {
    this.parent.choose(1);
    // @ts-expect-error it may have none
    this.com.visible = true;
  }
  buy(): void {}
}

class TabHelp extends TabGoods {
  static override readonly __cname: string = 'TabHelp';
  override init(): void {}
}

class PanelPlain extends AppPanel {
  static override readonly __cname: string = 'PanelPlain';
  /** An address of a table. */
  getPoolUrl(): string {
    return BOX;
  }
  init(times = 1): void {
    expectTypeOf(times).toBeNumber();
  }
}

class SceneWorld extends GameScene {
  static override readonly __cname: string = 'SceneWorld';
  init(): void {}
}

export async function slips(manager: GamePanelMgr): Promise<void> {
  const panel = await manager.addGamePanel(PanelTip, { text: 'Call them back?' });
  expectTypeOf(panel).toEqualTypeOf<PanelTip | undefined>();
  expectTypeOf(panel!.com).toEqualTypeOf<ViewAt<typeof BOX>>();
  expectTypeOf(manager.getGamePanelByClass(PanelTip)).toEqualTypeOf<PanelTip | undefined>();
  await manager.addGamePanel(PanelPlain);
  await manager.addGamePanel(PanelPlain, 2);
  manager.addGamePanelAwaitList(PanelPlain);
  manager.addGamePanelAwaitList(PanelTip, { text: '' }, 1000);

  // @ts-expect-error the parameter is missing
  await manager.addGamePanel(PanelTip);
  // @ts-expect-error another parameter
  await manager.addGamePanel(PanelTip, { words: '' });
  // @ts-expect-error another parameter
  await manager.addGamePanel(PanelPlain, 'two');
  // @ts-expect-error the parameter is missing
  manager.addGamePanelAwaitList(PanelTip);
  // @ts-expect-error a scene is no panel
  await manager.addGamePanel(SceneWorld);
}
