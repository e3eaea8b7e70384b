import { FW } from '../../../../framework/FW';
import { Game } from '../../../Game';
import { PALACE_BOX } from '../../../model/ModelItem';
import type { Goods } from '../../../ref/rows/goods';
import { UseSelectItemType } from '../../CtrlUtil';
import type { Received } from './Received';

/** Where boxes with parts of soldiers lead. */
const PARTS = 'shibingzhuangbeibingxizixuan';

/** Answers with what was in a box, nothing where the player is to choose first, or `undefined` if the server has refused. */
export async function openBox({ refId, number }: Goods): Promise<{ readonly goods?: readonly Received[] } | undefined> {
  const item = Game.RefMgr.RefItem.getData(refId);
  if (!item) {
    Game.showTip(FW.G_W('宝箱打开失败，宝箱已经放入背包中'));
    return {};
  }
  if (item.gotoKey) {
    choose(refId, number, item.gotoKey);
    return {};
  }
  const answer = await Game.AppNetwork.send('CmdItemUseReqMsg', { refId, num: number });
  if (!answer) return undefined;
  if (item.key === PALACE_BOX) Game.ModelMgr.ModelItem.changeNumberBox3TimesGet(number);
  return { goods: answer.cmdGoodsList?.tlCmdGoods };
}

function choose(id: number, number: number, gotoKey: string): void {
  const { CtrlUtil } = Game.CtrlMgr;
  if (CtrlUtil.showUseBoxSelect(id, number) || gotoKey !== PARTS) return;
  void CtrlUtil.letChoose({
    id,
    useType: UseSelectItemType.select_soldierType,
    itemKey: Game.RefMgr.RefGoto.getData(gotoKey)?.param?.[0]?.view ?? '',
    useNum: number,
    callback: (refId) => CtrlUtil.openBox(id, refId, number),
  });
}
