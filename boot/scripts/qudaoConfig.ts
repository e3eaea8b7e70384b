import { boot } from '../../src/framework/boot';
import type { EditionSwitches } from '../../src/framework/boot';

const { origin } = location;

const switches: EditionSwitches = {
  tmConfigUrl: { 2: [`${origin}/infocenter/static/upgrade/json/{0}.json`] },
  _clientLogUrl_: `${origin}/plover_log/servlet/ClientLogServlet`,
  _useTTFFont_: 0,
};

Object.assign(boot, switches, { qudaoConfig_LibReadyFlag: 1 });
