import { AppGamePanel } from '../../../base/AppGamePanel';

/** Red light at the edges: somebody attacks. The tutorial closes it. */
export class PanelWarning extends AppGamePanel {
  static override readonly __cname: string = 'PanelWarning';
  override hasBackground = false;

  getComUrl() {
    return 'ui://main/特效_主UI_受击警告' as const;
  }

  init(): void {
    const { com } = this;
    com.toFullCenterParent(this.container);
    com.touchable = false;
    com.tmc('显示').isOn = true;
    com.getTransition('glow').play(undefined, -1);
  }

  override playOpenMusic(): void {}
  override playCloseMusic(): void {}
}
