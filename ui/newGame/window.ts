import { column, fullScreen, part, round } from '../blocks';

export default {
  组件_游戏_窗口: fullScreen(
    '秘境寻宝',
    [
      column({ grow: 1, along: 'center', across: 'center' }, [
        // As large as each level
        part('组件_关卡_节点', column({ width: 640, height: 1000 }, [])),
      ]),
    ],
    { backdrop: 'backdrops/night', titled: round('按钮_重玩', 'refresh', { pin: { right: 12, top: 7 } }) },
  ),
};
