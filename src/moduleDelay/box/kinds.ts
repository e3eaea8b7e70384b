import { Game } from '../../script/Game';

const KINDS = [
  { page: '0', grade: '初级', key: 'chujizhuangshibaoxiang' },
  { page: '1', grade: '中级', key: 'zhongjizhuangshibaoxiang' },
  // Opened often enough, it is certain to hold its best
  { page: '2', grade: '高级', key: 'gaojizhuangshibaoxiang' },
] as const;

export type BoxPage = (typeof KINDS)[number]['page'];

/** The boxes that hold decorations, the best last. */
export const boxKinds = () =>
  KINDS.map(({ page, grade, key }) => {
    const { id: refId, name } = Game.RefMgr.RefItemDaoJuKey.getData(`item_${key}`)!;
    return { page, grade, refId, name, offer: Game.RefMgr.RefShopDiamondKey.getData(`shop_${key}`)?.id ?? 0 };
  });

export type BoxKind = ReturnType<typeof boxKinds>[number];
