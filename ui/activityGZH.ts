import { button, column, icon, loader, pages, popup, rewards, rich, row, text } from './blocks';

const 状态 = pages('状态', '未完成', '可领取', '授权');
const 测试 = pages('测试', 'no', 'yes');

export default {
  /** Asks players to follow the game's account on the host where they play. */
  组件_活动公众号: popup('关注公众号', { width: 580 }, [
    row({ skin: 'panel.dark', gap: 18 }, [
      loader('装载器_公众号', 110),
      column({ grow: 1, gap: 6, along: 'center' }, [text('文本_游戏名字', 'heading'), text('文本_公众号', 'label')]),
      button('按钮_复制', 'small', '复制', { self: 'center' }),
    ]),
    rich('文本_游戏名字1', 'body', '关注{name=公众号}，回到这里领取礼物', { wrap: true }),
    rewards('list', 96),
    row({ gap: 12, along: 'center' }, [
      button('按钮_客服', 'secondary', '客服', { grow: 1 }),
      button('按钮_领取', 'claim', '领取', { grow: 1, shown: 状态('可领取') }),
      button('按钮_授权', 'primary', '授权', { grow: 1, shown: 状态('授权') }),
      row({ grow: 1, gap: 8, along: 'center', shown: 状态('未完成') }, [icon('time', 30), text('', 'label', '尚未关注')]),
    ]),
    // Testers stand in for the host, whose answer players never see
    button('按钮_测试', 'small', '测试：已关注', { pin: { bottom: -110 }, shown: 测试('yes') }),
  ]),
};
