import { boot } from '../../src/framework/boot';

/** Servers speak English, and so does the form for accounts. */
boot._language_translate_server_ = {
  'Server maintenance, please wait patiently': '服务器维护，请耐心等待',
  'fail verifyAccount error': '验证失败',
  'Please enter account': '请输入账号',
  'Please enter password': '请输入密码',
  'This name is taken': '该账号已被注册',
  'Wrong name or password': '账号或密码错误',
  'Your account is ready': '注册成功',
  'Welcome!': '登录成功',
  'Login failed': '登录失败',
  // So does the download of a native app
  'Check update ...': '正在检查更新……',
  'Update resource ({0}M/{1}M)': '正在更新资源（{0}M/{1}M）',
  'Update failed. Please check your network and login again.': '更新失败，请检查网络后重新登录。',
  'Please switch to WiFi network and login the game': '请切换到WiFi网络后',
  'again to update.': '重新登录游戏进行更新。',
};
/** Its words need no translation; dates are written alike everywhere. */
boot._language_translate_ = {
  ...boot._language_translate_,
  '{0}/{1}-{2} {3}:{4}:{5}': '{0}/{1}/{2} {3}:{4}:{5}',
  '{0}-{1}-{2}  {3}:{4}:{5}': '{0}/{1}/{2} {3}:{4}:{5}',
  '{0}-{1}  {2}:{3}:{4}': '{0}/{1} {2}:{3}:{4}',
  '{0}-{1}-{2}': '{0}/{1}/{2}',
};
Object.assign(boot, { firstLanguage_LibReadyFlag: 1 });
