import { Game } from '../../script/Game';
import { amountText } from '../../script/ref/effects';

/** What an attribute is called, and how much it rises. */
export function blessing(attributeRefId: number, value: number): [name: string, amount: string] {
  const attribute = Game.RefMgr.RefAttribute.getData(attributeRefId);
  return attribute ? [attribute.name, amountText(attribute, value)] : ['', ''];
}
