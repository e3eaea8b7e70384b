import { checkpoints, expeditionOf } from '../../contests/expedition';
import { daily } from '../../daily';
import { keyed, Refusal } from '../../requests';
import type { Handlers } from '../../requests';
import { listed, sell } from '../../trade/sales';
import type { Bought } from '../../trade/sales';
import { rowsOf } from '../../../tables';
import type { ShopRow } from '../../../../src/script/ref/rows/contests';

type Row = ShopRow & { readonly priceType: number; readonly expeditionCheckpointId: number };

const shop = new Map(rowsOf<Row>('expeditionShop').map((row) => [row.id, row]));
/** Since midnight. */
const bought = daily((): Bought => new Map(), 0);

const indexOf = (checkpoint: number): number => checkpoints.findIndex(({ id }) => id === checkpoint);

/** Sells for honour what expeditions have got to know. */
export const answers: Handlers = {
  CmdShopExpeditionInfoReqMsg: (_request, { store }) => ({ tlCmdShopGoods: listed(bought(store)) }),

  CmdShopExpeditionBuyReqMsg({ number, refId }, { store }) {
    const row = shop.get(refId);
    if (!row) throw new Refusal(keyed('no_such'));
    if (indexOf(row.expeditionCheckpointId) > indexOf(expeditionOf(store).passed)) throw new Refusal(keyed('closed'));
    return sell(store, { ...row, price: { refId: row.priceType, number: row.priceValue } }, number, bought(store));
  },
};
