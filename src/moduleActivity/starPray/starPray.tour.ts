import { FW } from '../../framework/FW';
import { Game } from '../../script/Game';
import { page, press } from '../../script/press.tour';
import type { Screens } from '../../script/screens';

/** Milliseconds until all are lit. */
const STARS = 800;

const ACTIVITY = { activityId: 140 };

const open = page('TabActivityStarPray');

const from = (button: string) => async (): Promise<void> => {
  await open();
  await press(button);
};

/** During a round. */
async function pray(): Promise<void> {
  const ball = await Game.AppNetwork.send('CmdActivityStarPrayInfoReqMsg', ACTIVITY);
  if (!ball?.color) await Game.AppNetwork.send('CmdActivityStarPrayReqMsg', { ...ACTIVITY, isAdvance: true });
  await open();
  await FW.Task.delay(STARS);
}

export const screens: Screens = {
  page: open,
  rewards: from('按钮_预览'),
  chances: from('按钮_通用_问号2'),
  shop: from('按钮_商店'),
  ball: pray,
  async reward() {
    await pray();
    await press('按钮_领取');
  },
};
