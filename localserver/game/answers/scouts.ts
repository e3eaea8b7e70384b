import { now } from '../../protocol';
import { rowsOf } from '../../tables';
import { addProperty } from '../goods';
import { keyed, Refusal } from '../requests';
import type { Handlers } from '../requests';
import { enemyPower, harvestOf } from '../world/strength';
import { FIELDS, isShielded, playerOf } from '../world/things';
import { worldOf } from '../world/World';

const cost = rowsOf<{ key: string; value: number }>('marchConfig').find(({ key }) => key === 'spyToPlayerConsumeStamina')!.value;
/** `cmdMailType` of what scouts report. */
const REPORT = 300;

export const answers: Handlers = {
  /** They tell what can be taken, and who defends it. */
  CmdMarchInvestigationReqMsg({ toX: x, toY: y }, { game, store }) {
    const target = worldOf(game).at(x, y);
    if (!target) throw new Refusal(keyed('no_such'));
    if (isShielded(target)) throw new Refusal(keyed('has_shield'));
    if (store.get('CmdPlayer')!.stamina < cost) throw new Refusal(keyed('no_stamina'));
    addProperty(store, 'stamina', -cost);
    const isField = Object.values(FIELDS).includes(target.worldType);
    const { cmdBasePlayer } = playerOf(target) ?? {};
    const fightPower = String(enemyPower(store, target));
    const message = game.schema.encode('CmdMailInvestigation', {
      x,
      y,
      time: now(),
      worldType: target.worldType,
      cmdGoodsList: isField ? { tlCmdGoods: [harvestOf(target)] } : null,
      tlCmdMailBattlePlayer: cmdBasePlayer ? [{ cmdBasePlayer, attack: false, fightPower }] : [],
    });
    const cmdGameExtend = { clazzName: 'CmdMailInvestigation', message };
    return { cmdMail: { id: now(), title: '', content: '', cmdMailType: REPORT, sendTime: now(), cmdGameExtend } };
  },
};
