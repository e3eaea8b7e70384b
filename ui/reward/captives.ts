/*
 * Offers soldiers won in battle in exchange for watching a video, listing them in one centred row
 * above the button.
 */
import { button, list, popup, text } from '../blocks';

export default {
  组件_获得士兵: popup('战后收编', { gap: 20 }, [
    text('', 'body', '看一段视频，这些士兵就会加入你的军队。', { ink: 'inkSoft', wrap: true, align: 'center' }),
    list('list', 'ui://common/组件_通用_物品', { flow: 'row', cell: 116, gap: 16, height: 116, along: 'center' }),
    button('按钮_观看', 'claim', '观看视频', { sign: 'adVideo', self: 'center', width: 280 }),
  ]),
};
