import { column, loader, pages, skin } from '../blocks';

const 默认头像框 = pages('默认头像框', '是', '否');
const 无头像 = pages('无头像', 'no', 'yes');

const plain = { pin: 0, shown: 默认头像框('是') } as const;
/** The frame that a player has chosen: what lies behind the face, over it, and its effect. */
const chosen = { pin: 0, shown: 默认头像框('否') } as const;

export default {
  组件_通用_玩家头像圆: column({ width: 96, height: 96 }, [
    skin('', 'avatar', plain),
    loader('背景', undefined, chosen),
    loader('组件_头像', 76, { pin: {} }),
    skin('', 'avatar.rim', plain),
    loader('头像框', undefined, chosen),
    loader('头像框_特效', undefined, chosen),
  ]),
  组件_通用_玩家头像方: column({ width: 96, height: 96 }, [
    skin('', 'cell.empty', plain),
    loader('背景', undefined, chosen),
    loader('组件_头像', 84, { pin: {}, shown: 无头像('no') }),
    loader('头像框', undefined, chosen),
    loader('头像框_特效', undefined, chosen),
  ]),
};
