/*
 * Shows a report as a list of titled rows. `init` collects the rows once, when the panel is set
 * up, and `renderRow` fills the items from them.
 */
import { boot } from '../../../../../framework/boot';
import type { ViewAt } from '../../../../../uikit';
import { AppGamePanel } from '../../../../base/AppGamePanel';
import { deviceRows } from './device';
import { loadTimeRows } from './loadTimes';
import type { ReportRow } from './ReportRow';

const PLAIN = '#47fd3d';

/** Tells testers on what the client runs and what its loading has taken, or only the latter, as it began. */
export class PanelBrowser extends AppGamePanel {
  static override readonly __cname: string = 'PanelBrowser';

  override hasBackground = false;

  getComUrl() {
    return 'ui://gm/组件_Browser参数' as const;
  }

  override isNeedPanelOpenTween(): boolean {
    return false;
  }

  init(viewType?: 'costTimeByTime'): void {
    // Without recorded steps this gives no rows. Any `viewType` asks for the order of beginning,
    // otherwise the costliest come first.
    const times = loadTimeRows(Object.values(boot._tmLoadTime ?? {}), !!viewType);
    this.com.tm('list').initVirtualList(this, this.renderRow)(viewType ? times : [...deviceRows(), ...times]);
  }

  /**
   * Sets the color every time, as a virtual list reuses its items and one could still have the
   * color of another row.
   */
  private renderRow(_index: number, item: ViewAt<'ui://gm/组件_参数'>, { title, text, color = PLAIN }: ReportRow): void {
    item.tm('title').color = color;
    item.tm('title').text = title;
    item.tm('desc').text = text;
  }
}
