import { icon, row, text, view } from './blocks';

export default {
  按钮_服务器: view(
    { as: { kind: 'button' } },
    row({ skin: 'pill', width: 340, height: 56, gap: 10, along: 'center' }, [icon('castle', 38), text('title', 'label')]),
  ),
};
