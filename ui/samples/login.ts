/*
 * Sample contents for choosing a server and for registering an account, as plain data.
 */
import type { Samples } from '.';

export default {
  'ui://ahead_async/按钮_服务器': { title: ['晨风谷', 'Golden Vale'] },
  'ui://effect_login_haiwai_02/登录_登录界面': { 按钮_服务器: ['晨风谷', 'Golden Vale'] },
  'ui://login/组件_登录_注册': { 文本输入_账号: 'rowan@vale', 文本输入_密码: '12345678' },
} satisfies Samples;
