/*
 * Looks for the newest notice behind a loading veil and shows it in its panel; after a login it
 * then sets off the shop's offers and the tutorial. A failed search ends in `openNotice` and
 * counts as no notice, so that it can't stop what follows.
 */
import { settled } from '../../../../framework/base/result';
import { FW } from '../../../../framework/FW';
import { SdkEventType } from '../../../../framework/sdk/SdkBase';
import { Game } from '../../../Game';
import { watchDeparture } from '../../../stay/leaving';
import { veiled } from '../../loading/veiled';
import { queueOffers } from './offers';
import { PanelNotice } from './PanelNotice';

/**
 * Opens the operator's newest notice, and answers whether there is one. After the login offers and tutorial follow, whatever
 * has become of the notice.
 */
export async function openNotice(needOpenSound: boolean, afterLogin: boolean, type?: number): Promise<boolean> {
  // Taken before the wait, so that it notices a player who leaves during it.
  const isLeft = watchDeparture();
  const isFound = (await settled(() => veiled('request_notice', () => findAndOpen(needOpenSound, type)))) === true;
  if (afterLogin && !isLeft()) {
    // Offers go first: a due one holds the tutorial back before its own first wait.
    queueOffers();
    void Game.GameUtil.autoStartGuide();
  }
  return isFound;
}

async function findAndOpen(needOpenSound: boolean, type: number | undefined): Promise<boolean> {
  const { ModelNotice } = Game.ModelMgr;
  const [newest] = (await ModelNotice.showNoticeRequest(type)) ?? [];
  if (!newest) {
    ModelNotice.warn('没有找到公告连接');
    return false;
  }
  // The panel would disturb a running tutorial, but there is a notice, so the answer stays true.
  if (Game.CtrlMgr.CtrlGuide.isGuideRunning) return true;
  Game.AppSdk.submitData(SdkEventType.show_notice);
  await FW.GamePanelMgr.addGamePanel(PanelNotice, { ...newest, needOpenSound });
  return true;
}
