import type { ShopRow } from '../../../../src/script/ref/rows/contests';
import { rowsOf } from '../../../tables';
import { blessingsOf, blockOf, CHEST, helpersOf, isOf, LOST, mark, MONSTER } from '../../contests/climb';
import { monstersOn, nextBlock, relive, rewardOf, start, TAKEN, towerOf } from '../../contests/climb';
import { daily } from '../../daily';
import { forceOf } from '../../fights/forces';
import { fightOut } from '../../fights/reports';
import { armyOf, capacitiesOf, lineUpOf, powerOf, troopsOf } from '../../fights/troops';
import { grant, MERIT } from '../../goods';
import { keyed, Refusal } from '../../requests';
import type { Handlers } from '../../requests';
import { listed, sell } from '../../trade/sales';
import type { Bought } from '../../trade/sales';
import { savedBy } from '../../player/savedArmies';

const shop = new Map(rowsOf<ShopRow>('towerShop').map((row) => [row.id, row]));
const bought = daily((): Bought => new Map());

/** A climb up the tower, in which nobody is hurt for long, and the shop for what it earns. */
export const answers: Handlers = {
  CmdTowerInfoReqMsg: (_request, { store }) => ({ cmdTower: towerOf(store) }),
  CmdTowerStartReqMsg: ({ degree }, { store }) => ({ cmdTower: start(store, degree) }),

  CmdTowerBlockInfoReqMsg({ blockRefId }, { store }) {
    const block = blockOf(store, blockRefId);
    const cmdGoodsList = { tlCmdGoods: rewardOf(store, block) };
    if (!isOf(block, MONSTER)) return { cmdGoodsList };
    const force = monstersOn(store, block);
    return { cmdGoodsList, level: force.player.level, fightPower: String(Math.round(powerOf(force))) };
  },

  CmdTowerSoldierInfoReqMsg: ({ blockRefId, cmdHeroFormation }, { role, store }) => ({
    ...troopsOf(store, cmdHeroFormation, { helpers: helpersOf(store) }),
    targetCmdFormation: lineUpOf(monstersOn(store, blockOf(store, blockRefId))),
    tlCmdBaseSaveFormation: savedBy(role!),
  }),

  CmdTowerSelectReqMsg({ blockRefId, cmdFormation }, { game, role, store }) {
    const block = nextBlock(store, blockRefId);
    const goods = rewardOf(store, block);
    const cmdGoodsList = { tlCmdGoods: goods };
    if (!isOf(block, MONSTER)) {
      grant(store, goods);
      return { cmdTowerBlock: mark(store, block, TAKEN), ...(isOf(block, CHEST) && { cmdGoodsList }) };
    }
    if (!cmdFormation) throw new Refusal(keyed('no_such'));
    const { player, waves } = forceOf(role!, armyOf(store, cmdFormation, capacitiesOf(store)));
    const own = { player, waves: waves.map((wave) => ({ ...wave, helpers: [...(wave.helpers ?? []), ...helpersOf(store)] })) };
    const { isWon, report } = fightOut(game, [own], [monstersOn(store, block)]);
    if (!isWon) return { cmdTowerBlock: mark(store, block, LOST), cmdBattleWrap: report };
    grant(store, goods);
    return { cmdTowerBlock: mark(store, block, TAKEN), cmdBattleWrap: report, cmdGoodsList };
  },

  CmdTowerReliveReqMsg: ({ blockRefId }, { store }) => relive(store, blockRefId),

  CmdTowerBuffReqMsg: (_request, { store }) => ({
    tlCmdSoldierAttributeValue: [...blessingsOf(store)].map(([attributeRefId, value]) => ({
      attributeRefId,
      value: BigInt(value),
      valueStr: String(value),
    })),
  }),

  CmdTowerShopInfoReqMsg: (_request, { store }) => ({
    tlCmdShopGoods: listed(bought(store)),
  }),

  CmdTowerShopBuyReqMsg({ number, refId }, { store }) {
    const row = shop.get(refId);
    if (!row) throw new Refusal(keyed('no_such'));
    return sell(store, { ...row, price: { refId: MERIT, number: row.priceValue } }, number, bought(store), 'sold_out');
  },
};
