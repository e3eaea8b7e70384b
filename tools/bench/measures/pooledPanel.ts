/*
 * Compares opening and closing a panel through the framework with doing the least by hand: putting
 * one view into a new container, centring it and taking it out again. Both sides fill their view
 * with the same function. Only ours starts the framework, though raw takes its view from FW, too.
 */
import { startFramework } from '../../../boot/framework/start';
import { clock } from '../../../src/engine';
import { BaseImpl } from '../../../src/framework/base/BaseImpl';
import { FW } from '../../../src/framework/FW';
import { GamePanelUsePool } from '../../../src/framework/gsm/GamePanelUsePool';
import { TaskQueue } from '../../../src/framework/task/TaskQueue';
import { Component, Root } from '../../../src/uikit';
import type { ViewAt } from '../../../src/uikit';
import type { Measure } from '../measure';

const TIMES = 1000;
/**
 * Has no type annotation, so its type stays this one address, by which ViewAt types the view.
 */
const VIEW = 'ui://common/组件_通用提示弹窗';

class PanelBox extends GamePanelUsePool {
  static override readonly __cname: string = 'PanelBox';

  getPoolUrl() {
    return VIEW;
  }

  init(soldiers: number): void {
    fill(this.com, soldiers);
  }
}

function fill(view: ViewAt<typeof VIEW>, soldiers: number): void {
  view.tm('组件_内容', '文本_提示内容').text = `Call back ${soldiers} soldiers?`;
  view.tm('按钮_确定').setClick(null, () => {});
}

export const measure: Measure = {
  name: 'Opening and closing a pooled panel 1,000 times',
  aim: 2.5,

  async ours() {
    BaseImpl.showLog = false;
    await startFramework(new TaskQueue());
    return async () => {
      for (let i = 0; i < TIMES; i++) await (await FW.GamePanelMgr.addGamePanel(PanelBox, i))!.closePanel();
      clock.advance(16);
    };
  },

  async raw() {
    const view = (await FW.PackageMgr.getOrCreateCom(VIEW))!;
    const layer = Root.instance.addChild(new Component());
    return () => {
      for (let i = 0; i < TIMES; i++) {
        const container = layer.addChild(new Component());
        fill(view, i);
        view.toCenterParent(container);
        // Taken out before the container is disposed of: the next round needs this very view
        // again.
        view.removeFromParent();
        container.dispose();
      }
      clock.advance(16);
    };
  },
};
