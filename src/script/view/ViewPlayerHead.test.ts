import { expect, it } from 'vitest';
import { show } from '../../../tests/kit';
import { useViewClasses } from '../../../tests/kit/viewClasses';

it('shows the picture of a player wherever a view has a face', async () => {
  useViewClasses();
  const head = await show('ui://common/组件_通用_玩家头像圆');
  const shown = ['heads/avatar02.png', null].map((address) => {
    head.updateHead(address);
    return head.tm('组件_头像').url;
  });
  expect(shown).toEqual(['res/public/heads/avatar02.png', '']);
});
