/*
 * Lets a player look at a target in the world, by scouts for stamina or by spies for diamonds.
 * Both requests find the target first, then take the price, and answer with a mail built by
 * reportOf. The mails differ only in their type; a shield stops scouts alone.
 */
import { CmdMailType } from '../../../src/netProto/CmdInterface';
import type { CmdMail } from '../../../src/netProto/messages';
import type { Sent } from '../../../src/script/net/messages';
import { now } from '../../protocol';
import { rowsOf } from '../../tables';
import type { GameServer } from '../GameServer';
import { addProperty, pay } from '../goods';
import { keyed, Refusal } from '../requests';
import type { Handlers } from '../requests';
import type { Session } from '../Session';
import { enemyPower, harvestOf } from '../world/strength';
import { FIELDS, isShielded, playerOf } from '../world/things';
import type { Thing } from '../world/things';
import { worldOf } from '../world/World';

/**
 * Read once at loading, which fails if the table has no such row.
 */
const cost = rowsOf<{ key: string; value: number }>('marchConfig').find(({ key }) => key === 'spyToPlayerConsumeStamina')!.value;
/** Spies look through shields, for so many diamonds. */
const SPIES = [{ refId: 11, number: 100 }];

const { CmdMailType_advanced_spy: BY_SPIES, CmdMailType_spy: BY_SCOUTS } = CmdMailType;

function targetAt(game: GameServer, x: number, y: number): Thing {
  const target = worldOf(game).at(x, y);
  if (!target) throw new Refusal(keyed('no_such'));
  return target;
}

/** They tell what can be taken, and who defends it. */
function reportOf({ game, store }: Session, target: Thing, cmdMailType: CmdMailType): Sent<CmdMail> {
  const { worldType, x, y } = target;
  const isField = Object.values(FIELDS).includes(worldType);
  // A target without a player gives nothing here, and the list of defenders stays empty.
  const { cmdBasePlayer } = playerOf(target) ?? {};
  const fightPower = String(enemyPower(store, target));
  const message = game.schema.encode('CmdMailInvestigation', {
    x,
    y,
    time: now(),
    worldType,
    cmdGoodsList: isField ? { tlCmdGoods: [harvestOf(target)] } : null,
    tlCmdMailBattlePlayer: cmdBasePlayer ? [{ cmdBasePlayer, attack: false, fightPower }] : [],
  });
  // The report travels encoded inside the mail, so the name here has to be that of the type it was
  // encoded as.
  const cmdGameExtend = { clazzName: 'CmdMailInvestigation', message };
  return { id: now(), title: '', content: '', cmdMailType, sendTime: now(), cmdGameExtend };
}

export const answers: Handlers = {
  CmdMarchInvestigationReqMsg({ toX, toY }, session) {
    const { game, store } = session;
    const target = targetAt(game, toX, toY);
    // Both refusals come before the stamina is taken, so a failed attempt costs nothing.
    if (isShielded(target)) throw new Refusal(keyed('has_shield'));
    if (store.get('CmdPlayer')!.stamina < cost) throw new Refusal(keyed('no_stamina'));
    addProperty(store, 'stamina', -cost);
    return { cmdMail: reportOf(session, target, BY_SCOUTS) };
  },

  CmdMarchAdvancedInvestigationReqMsg({ toX, toY }, session) {
    // An empty cell is refused here, before any diamonds are paid.
    const target = targetAt(session.game, toX, toY);
    pay(session.store, SPIES);
    return { cmdMail: reportOf(session, target, BY_SPIES) };
  },
};
