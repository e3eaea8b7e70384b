import { Game } from '../../script/Game';
import type { Screens } from '../../script/screens';

const expedition = async () => (await Game.CtrlMgr.getCtrlExpedition())!;

/** Opened once the server has told where the expedition is. */
const under = async (open: (ctrl: Awaited<ReturnType<typeof expedition>>) => unknown): Promise<void> => {
  const ctrl = await expedition();
  const answer = await Game.AppNetwork.send('CmdExpeditionInfoReqMsg', {});
  if (answer) Game.ModelMgr.ModelExpedition.setData(answer);
  await open(ctrl);
};

export const screens: Screens = {
  main: async () => (await expedition()).showPanelExpedition(),
  world: () => under((ctrl) => ctrl.showPanelExpeditionMap()),
  land: () => under((ctrl) => ctrl.showPanelExpeditionMapInfo({ index: 2 })),
  map: () => under((ctrl) => ctrl.showPanelExpeditionChapter()),
  heroes: () =>
    under((ctrl) =>
      ctrl.showPanelExpeditionHeroSel({ index: 3, tlHero: Game.ModelMgr.ModelExpedition.getSelHero(), callback() {} }),
    ),
};
