/*
 * Shows the sign-in rewards in a heap of limited height and offers an extra share for watching a
 * video, beside a plain confirm button.
 */
import { button, heap, popup, row, text } from '../blocks';

export default {
  组件_获得签到: popup('获得奖励', { gap: 24 }, [
    heap('list', { maxHeight: 340 }),
    text('', 'body', '观看视频可额外获得一份奖励', { ink: 'inkSoft', wrap: true, align: 'center' }),
    row({ gap: 16, along: 'center' }, [
      button('按钮_确定', 'secondary', '确定', { width: 200 }),
      button('按钮_观看视频', 'claim', '观看视频', { width: 240, sign: 'adVideo' }),
    ]),
  ]),
};
