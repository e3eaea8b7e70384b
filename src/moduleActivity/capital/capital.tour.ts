import { Game } from '../../script/Game';
import { called } from '../../script/press.tour';
import type { Screens } from '../../script/screens';
import type { CtrlActivityCapital } from './CtrlActivityCapital';

const CHANCELLOR = 2;

const seen = (open: (capital: CtrlActivityCapital) => Promise<unknown>) => async (): Promise<void> => {
  const capital = await Game.CtrlMgr.getCtrlActivityCapital();
  if (capital) await open(capital);
};

/** Somebody who lives there. */
async function somebody(): Promise<bigint> {
  const told = await Game.AppNetwork.send('CmdCapitalKillRankReqMsg', {});
  return told!.tlCmdCapitalKillRank[0]!.cmdBasePlayer!.id;
}

export const screens: Screens = {
  siege: async () => (await Game.CtrlMgr.getCtrlActivity())?.showActivityPanel('TabCapital'),
  vote: async () => (await Game.CtrlMgr.getCtrlActivity())?.showPanelActivityOpenTime({ key: 'capital' }),
  ranks: seen((capital) => capital.showPanelCapitalRank()),
  kings: seen((capital) => capital.showPanelCapitalHistory()),
  offices: seen((capital) => capital.showPanelCapitalOfficer()),
  office: seen(async (capital) => {
    const told = await Game.AppNetwork.send('CmdCapitalOfficerInfoReqMsg', {});
    const cmd = told!.tlCmdCapitalOfficer.find(({ type }) => type === CHANCELLOR)!;
    await capital.showPanelCapitalOfficerEff({ info: { office: Game.RefMgr.RefCapitalOfficer.getData(CHANCELLOR)!, cmd } });
  }),
  appointment: seen(async (capital) => capital.showPanelCapitalOfficerSet({ id: await somebody() })),
  affairs: seen((capital) => capital.showPanelCapitalAffair()),
  boost: seen((capital) => capital.showPanelCapitalBuff()),
  serverName: seen((capital) => capital.showPanelCapitalChangeServerName(called('Meadow', '草甸'))),
  notice: seen((capital) => capital.showPanelCapitalChangeNotice('')),
  gifts: seen((capital) => capital.showPanelCapitalGift()),
  gift: seen(async (capital) => capital.showPanelCapitalGiftBagSend(await somebody())),
  receivers: seen((capital) => capital.showPanelCapitalGiftRecord(2)),
};
