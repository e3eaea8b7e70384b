/*
 * Fills the mailbox by letting things happen rather than by writing every report by hand. Plain
 * letters go out first. Then two fights are fought out and reported, one in which he attacks the
 * nearest city and one in which he defends his own, with a dragon between them. The scouting mails
 * reuse the dwellers, the prey and the rival of those fights, and at last each kind of field that
 * lies near yields a gathering report.
 */
import { CmdMailType } from '../../src/netProto/CmdInterface';
import { captainsNamed } from '../game/fights/captains';
import { dwellersOf, garrisonOf } from '../game/fights/defence';
import { armyOfPerson } from '../game/fights/foes';
import { forceInMail, reportFight, reportGathering } from '../game/fights/letters';
import { fightOut } from '../game/fights/reports';
import { DIAMOND, told } from '../game/goods';
import { OAK } from '../game/people/leagues';
import { sendMail } from '../game/people/mails';
import { registerOf } from '../game/people/register';
import { keyed } from '../game/requests';
import { meetDragon } from '../game/world/dragonWaves';
import { callDragon } from '../game/world/guests';
import { fieldFor, harvestOf, preyOf } from '../game/world/strength';
import { CITY, FIELDS } from '../game/world/things';
import type { Thing } from '../game/world/things';
import { worldOf } from '../game/world/World';
import { now } from '../protocol';
import type { Equip } from '../veteran';

const {
  CmdMailType_advanced_spy,
  CmdMailType_alliance,
  CmdMailType_bySpy,
  CmdMailType_noshow_button,
  CmdMailType_spy,
  CmdMailType_system,
} = CmdMailType;

const LETTER =
  'First the soup, then the rally!\n<ps>Bring archers. Last time we had nine cooks and one ladder.<br>Whoever finds my left boot may keep it.';

/** Seconds since he has called a dragon, which has been at his city twice. */
const DRAGON = 50 * 60;

const HEROES = [1_200_009, 1_200_001];

/** A mail of each kind. He has fought, scouted and gathered near his city, which must be there first: files are read in their order. */
export const equip: Equip = (role, game) => {
  const { store } = role;
  const world = worldOf(game);
  const home = world.homeOf(role)!;
  // Leaves out whatever bears the player's own id, since his own city would otherwise be the
  // nearest one. The result may still be undefined in spite of its type, which the loop over
  // fields checks.
  const near = (type: number): Thing => world.nearest(home, ({ id, worldType }) => worldType === type && id !== role.id)!;
  const city = near(CITY);
  // The first two members of the league other than himself: one signs the league's letter, the
  // other attacks and scouts him. Both must exist.
  const [friend, rival] = registerOf(game)
    .membersOf(OAK.id)
    .filter(({ player }) => player.id !== role.id);

  sendMail(store, CmdMailType_system, 'CmdGoodsList', {}, { title: keyed('mail_news_title'), content: keyed('mail_news') });
  const { cmdGoodsList } = told([{ refId: DIAMOND, number: 30 }]);
  const title = keyed('mail_pay_title');
  sendMail(store, CmdMailType_noshow_button, 'CmdGoodsList', cmdGoodsList, { title, content: keyed('mail_pay') });
  const signed = { cmdBasePlayer: friend!.player, leagueName: OAK.name };
  sendMail(store, CmdMailType_alliance, 'CmdGoodsList', {}, { title: 'Tonight', content: LETTER, ...signed });

  // Led by the heroes whom he likes best
  const captains = captainsNamed(store, HEROES);
  const garrison = garrisonOf(role);
  // Copies the garrison and each of its waves to put the captains in, so the objects that
  // garrisonOf returned stay as they were. The same force attacks in the raid and defends at home.
  const own = { ...garrison, waves: garrison.waves.map((wave) => ({ ...wave, captains })) };
  const dwellers = dwellersOf(game, store, city);
  const prey = preyOf(CITY, 20);
  const raid = { attacker: own, defender: dwellers, outcome: fightOut(game, [own], [dwellers]), from: home, at: city, prey };
  reportFight(role, undefined, raid);
  // Its nest is the largest of all that comes near his city
  callDragon(world, role, DRAGON);
  meetDragon(world, role);
  const army = armyOfPerson(rival!);
  // The raid turned round: the rival's army sets out from the neighbouring city, his own force
  // defends, and there is no prey.
  const defence = { attacker: army, defender: own, outcome: fightOut(game, [army], [own]), from: city, at: home, prey: [] };
  reportFight(role, undefined, defence);

  const { x, y } = city;
  const seen = {
    x,
    y,
    time: now(),
    worldType: CITY,
    cmdGoodsList: { tlCmdGoods: prey },
    tlCmdMailBattlePlayer: [forceInMail(dwellers, false)],
  };
  // The scouts' report shows the same dwellers and prey as the raid, so both mails tell the same
  // story of that city.
  sendMail(store, CmdMailType_spy, 'CmdMailInvestigation', seen);
  const spied = { x, y, time: now(), cmdBasePlayer: dwellers.player };
  sendMail(store, CmdMailType_advanced_spy, 'CmdMailAdvancedInvestigation', spied, { content: keyed('spies_open') });
  const content = keyed('event_player_scout', rival!.player.name);
  sendMail(store, CmdMailType_bySpy, 'CmdMailByInvestigation', { time: now(), cmdBasePlayer: rival!.player }, { content });

  for (const type of Object.values(FIELDS)) {
    const field = near(type);
    // Gathers a field's harvest without any march: fieldFor and harvestOf work out the goods, and
    // the report takes its place from the thing on the map. A kind with no field near gets no
    // mail.
    if (field) reportGathering(role, { toType: type, toX: field.x, toY: field.y }, [harvestOf(fieldFor(store, field))]);
  }
};
