/*
 * Points configuration, tracking, translation and client logs at the origin that served the page.
 */
import { setSwitches } from '../switches';

const { origin } = location;

setSwitches('qudaoConfig_LibReadyFlag', {
  tmConfigUrl: { 2: [`${origin}/infocenter/static/upgrade/json/{0}.json`] },
  _trackHost_: origin,
  _translateRelay_: origin,
  _clientLogUrl_: `${origin}/plover_log/servlet/ClientLogServlet`,
  _useTTFFont_: 0,
});
