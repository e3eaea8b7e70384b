/*
 * Draws the counter where spells are paid for with runes. `SchoolCounter` picks the rows and sends
 * the requests by the two numbers set here, and `showRow` fills one row from the player's items
 * and the times that are left. A further button leads to the world map, where runes are found.
 */
import { FW } from '../framework/FW';
import { timesLeft } from '../script/controller/ActivityCommon/exchanges';
import type { Exchange } from '../script/controller/ActivityCommon/exchanges';
import type { HubButton } from '../script/controller/ActivityCommon/hubButtons';
import { Game } from '../script/Game';
import type { ViewAt } from '../uikit';
import { SchoolCounter } from './SchoolCounter';

type Spell = ViewAt<'ui://activityTeacherDay/组件_教师节_咒语'>;

const SLOTS = ['组件_物品_消耗1', '组件_物品_消耗2', '组件_物品_消耗3', '组件_物品_消耗4'] as const;

/** Spells of up to four runes, which monsters on the map have. */
export class TabTeachersDaysLetterExchange extends SchoolCounter {
  static override readonly __cname: string = 'TabTeachersDaysLetterExchange';

  protected readonly type = 2;
  protected readonly subType = 1;

  getPoolUrl() {
    return 'ui://activityTeacherDay/组件_教师节_兑换' as const;
  }

  override init(button: HubButton): void {
    super.init(button);
    this.com.tm('按钮_前往收集').setClick(this, this.onGotoWorld);
  }

  protected override showRow(view: Spell, exchange: Exchange, bought: number): void {
    const { consume, id, reward, times } = exchange;
    const left = timesLeft(exchange, bought);
    const [gain] = reward;
    // Cut to the number of slots, because the loop below takes a slot for each rune and would find
    // none for a fifth.
    const runes = consume
      .slice(0, SLOTS.length)
      .map((rune) => ({ ...rune, owned: Game.ModelMgr.ModelItem.getItemCountById(rune.refId) }));
    view.tmc('状态').selectedPage = left > 0 ? '兑换' : '不可兑换';
    // The pages are counted from 0, so four runes select index 3.
    view.tmc('消耗数量').selectedIndex = runes.length - 1;
    view.tm('文本_条件').fill({ number: left, count: times });
    if (gain) {
      view.tm('文本_名字').text = Game.RefMgr.RefGoods.getRef(gain.refId)?.name ?? '';
      view.tm('组件_物品_奖励').updateByRefId(gain.refId, gain.number);
    }
    for (const [i, { number, owned, refId }] of runes.entries()) {
      const slot = view.tm(SLOTS[i]!);
      slot.tm('组件_物品_消耗').updateByRefId(refId);
      slot.tm('文本_拥有数量').text = owned;
      slot.tm('文本_兑换数量').text = `/${number}`;
      slot.tmc('足够').isOn = owned >= number;
    }
    const isAffordable = runes.every(({ number, owned }) => owned >= number);
    // Grey is only a look: the button keeps its click, so a tap can still tell the player that
    // runes are missing. One rune short is enough: owning 2, 1, 3 and 0 where one of each is asked
    // turns it grey.
    view.tm('按钮_兑换').tmc('变灰').isOn = left <= 0 || !isAffordable;
    view.tm('按钮_兑换').setClick(null, () => {
      if (isAffordable) void this.exchange(id, 1);
      else Game.showTip(FW.G_W('道具数量不足，无法兑换'));
    });
  }

  private async onGotoWorld(): Promise<void> {
    (await Game.CtrlMgr.getCtrlWorld())?.doGoWorldScene(0, 0);
  }
}
