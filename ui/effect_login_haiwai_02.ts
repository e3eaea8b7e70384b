import { button, column, pages, part, progress, round, tapArea, text, use, view } from './blocks';

const 状态 = pages('状态', '准备', '加载');
const 提示 = pages('提示', '无', '有');
const 版号 = pages('版号', '无', '有');
const 资源提示 = pages('资源提示', '否', '是');

export default {
  // Lies over the picture with the game's title
  登录_登录界面: view(
    {
      // Invites the player in
      moves: { t0: [{ of: '按钮_进入', ms: 800, scale: [1, 1.05], ease: 'sineInOut', times: -1, yoyo: true }] },
      always: 't0',
    },
    column({ width: 640, height: 1136, on: 'panel.dark', along: 'end' }, [
      // Opens what testers want to know after some taps
      tapArea('按钮_测试', { width: 96, height: 96, pin: { left: 0, top: 0 } }),
      // Beside the emblem
      column({ gap: 4, across: 'end', pin: { right: 16, top: 16 } }, [
        text('文本_提示', 'note', '', { align: 'end', shown: 提示('有') }),
        text('文本_版号', 'note', '', { align: 'end', shown: 版号('有') }),
        text('', 'note', '测试资源', { shown: 资源提示('是') }),
        text('文本_版本号', 'note', '', { hidden: true }),
        text('文本_渠道号', 'note', '', { hidden: true }),
      ]),
      column({ across: 'center', shown: 状态('准备') }, [
        // Code puts a figure there, which stands on this point
        part(
          '组件_特效',
          column({ width: 0, height: 0 }, [part('组件_人物', column({ width: 0, height: 0 }, []), { scale: 0.65 })]),
        ),
        column({ skin: 'panel.footer', self: 'stretch', pad: [16, 24], gap: 18, across: 'center' }, [
          use('按钮_服务器', 'ui://ahead_async/按钮_服务器'),
          button('按钮_进入', 'primary', '进入游戏', { width: 340, pivot: [0.5, 0.5] }),
          round('按钮_公告', 'notice', { size: 64, pin: { right: 16, top: -84 } }),
        ]),
      ]),
      progress('进度条', 'marigold', { max: 100, height: 32, pin: { left: 0, right: 0, bottom: 0 }, shown: 状态('加载') }),
    ]),
  ),
};
