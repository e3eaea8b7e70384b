/*
 * Gives the shared activity panel a title and the pages that the themes list under main; the rest
 * is inherited.
 */
import { FW } from '../../framework/FW';
import { PanelActivityBase } from '../../script/controller/ActivityCommon/PanelActivityBase';
import { hubs } from './hubs';

/** Activities that come all year. */
export class PanelActivity extends PanelActivityBase {
  static override readonly __cname: string = 'PanelActivity';

  override defaultTitle = FW.G_W('活动');
  protected override readonly entries = hubs.main;
}
