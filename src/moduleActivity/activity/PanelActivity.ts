import { PanelActivityBase } from '../../script/controller/ActivityCommon/PanelActivityBase';
import { hubs } from './hubs';

/** Activities that come all year. */
export class PanelActivity extends PanelActivityBase {
  static override readonly __cname: string = 'PanelActivity';

  protected override readonly entries = hubs.main;
}
