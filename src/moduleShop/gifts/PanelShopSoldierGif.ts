/*
 * Describes the soldier pack for SpecialPackPanel, built from the cached row, the pack it names
 * and the pay channel that points back to that pack. Any of them missing means no offer.
 */
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { Game } from '../../script/Game';
import { isOffered } from '../../script/model/ModelShop';
import { SpecialPackPanel } from './SpecialPackPanel';
import type { SpecialPack } from './SpecialPackPanel';

/** Parts for soldiers. */
export class PanelShopSoldierGif extends SpecialPackPanel {
  static override readonly __cname: string = 'PanelShopSoldierGif';

  protected readonly cache = 'CmdRechargeSoldierCompoment';

  protected offered(): SpecialPack | undefined {
    // `cache` names both the row read here and the one that the base class has GiftStand use.
    const { buyLimitTime: until = 0, id = 0 } = GameCacheMgr.instance.get(this.cache) ?? {};
    const { RefPayChannel, RefRechargeSoldierCompoment } = Game.RefMgr;
    const pack = id > 0 && isOffered(until) ? RefRechargeSoldierCompoment.getData(id, false) : undefined;
    const product = RefPayChannel.getTlRef().find(({ data }) => data.rechargeSoldierCompoment === id)?.data;
    if (!pack || !product) return undefined;
    // The base class knows the two pictures by other names than the table.
    const { icon2: figure, titleIcon: sign } = pack;
    // `popupId` is the pack's id, so popups are reported per pack: id 2 is sent as `tlId` [2].
    return { ...pack, offer: { fromType: 'rechargeSoldierCompoment', id }, product, until, figure, sign, popupId: id };
  }
}
