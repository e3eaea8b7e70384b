/*
 * A controller, reached through `instance`, that opens the panel where the player picks another
 * language; the picking itself happens in that panel.
 */
import { only } from '../../../framework/base/only';
import { opens } from '../../../framework/gsm/opens';
import { CtrlImpl } from '../CtrlImpl';
import { PanelLanguageSwitch } from './PanelLanguageSwitch';

export class CtrlLanguage extends CtrlImpl {
  static override readonly __cname: string = 'CtrlLanguage';

  static get instance(): CtrlLanguage {
    return only(CtrlLanguage);
  }

  showPanelLanguageSwitch = opens(PanelLanguageSwitch);
}
