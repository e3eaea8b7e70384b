/*
 * Sets up scenes of the right side of the screen: the plain view, and the view with a message
 * about a battle or a rally. The messages are made here and dispatched on the socket's event
 * proxy.
 */
import { FW } from '../../../../framework/FW';
import { NetSocket } from '../../../../framework/net/NetSocket';
import { Game } from '../../../Game';
import { called } from '../../../press.tour';
import type { Screens } from '../../../screens';
import { UIMainRight } from './UIMainRight';

const show = (): Promise<unknown> => FW.GameUIMgr.getOrAddGameUI(UIMainRight);

/** A victory, as the server writes it. */
const WON = { clazzName: 'CmdBatterResult', message: new Uint8Array([8, 1]) };

const hear = async (type: number, msg: object): Promise<void> => {
  // The view comes first, so that it can be listening when the event goes out.
  await show();
  const event = { type, msg: JSON.stringify(msg), cmdGameExtend: WON };
  NetSocket.msgEventProxy.dispatchEvent('CmdEventBroMsg', { tlCmdEvent: [event] });
};

export const screens: Screens = {
  city: show,
  battle: () => hear(11, { content: { fileName: 'mL', key: 'event_battle' }, param: [{ key: 'X:318 Y:402' }] }),
  async rally() {
    // Lends the click the id of an existing rally. Without one `massId` is undefined, and the
    // message is sent all the same.
    const rallies = await Game.AppNetwork.send('CmdLeagueMassListReqMsg', {});
    await hear(11, {
      content: { fileName: 'mL', key: 'event_player_rally' },
      param: [{ key: called('Mira', '米拉') }, { key: called('Bram', '布拉姆') }],
      click: [{ massId: rallies?.tlCmdLeagueMassInfo[0]?.leagueMassId }],
    });
  },
};
