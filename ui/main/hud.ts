import { column, footer, icon, notch, part, pill, portrait, row, text } from '../blocks';
import type { Icon, Piece } from '../blocks';

const step = <N extends string>(name: N, sign: Icon, words: string): Piece<N> =>
  part(name, column({ press: 'button.menu', width: 130, across: 'center' }, [icon(sign, 56), text('', 'small', words)]));

export default {
  组件_主UI: column({ width: 640, height: 1136 }, [
    notch(),
    row({ skin: 'panel.dark', height: 112 }, [
      column({ width: 84, across: 'center' }, [portrait('组件_头像', 74), text('文本_等级', 'note', '等级{level}')]),
      // What is won flies to these
      pill('文本_金币', 'gold', { pin: { left: 104, top: 6 } }),
      pill('文本_钻石', 'diamond', { pin: { left: 279, top: 6 } }),
      pill('文本_战斗力', 'power', { pin: { left: 104, top: 54 } }),
      column({ pin: { left: 279, top: 54 } }, [text('文本_名字', 'label'), text('文本_服务器', 'note')]),
    ]),
    column({ grow: 1 }, []),
    footer([
      step('按钮_返回登录', 'left', '离开'),
      step('按钮_角色管理', 'account', '角色管理'),
      step('按钮_建造', 'build', '建造'),
    ]),
  ]),
};
