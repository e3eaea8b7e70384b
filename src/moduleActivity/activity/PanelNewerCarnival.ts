/*
 * Sets up the shared activity panel with the carnival pages, a title and the red dot type that its
 * badges go by; the rest is inherited.
 */
import { FW } from '../../framework/FW';
import { PanelActivityBase } from '../../script/controller/ActivityCommon/PanelActivityBase';
import { RedDotType } from '../../script/controller/redDot/RedDotType';
import { hubs } from './hubs';

/** What newcomers get. */
export class PanelNewerCarnival extends PanelActivityBase {
  static override readonly __cname: string = 'PanelNewerCarnival';

  override defaultTitle = FW.G_W('新人狂欢');
  protected override readonly entries = hubs.carnival;
  protected override readonly badges = RedDotType.RDNewercarnival;
}
