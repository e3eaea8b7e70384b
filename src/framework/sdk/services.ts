/** Where the operator's services answer. An edition may bring its own addresses of the channel configuration. */
export const services = {
  /** On the operator's own network, for versions that are being made. */
  insideConfig: 'http://config.inside.example:8080',
  insideChannels: 'http://channels.inside.example',
  testConfig: 'https://config-test.example.com',
  config: 'https://config.example.com',
  secondConfig: 'https://config-2.example.com',
  /** Content delivery: language packages, and configuration as files. */
  delivery: 'https://files.example.com',
  /** Takes the steps of the start; without it nobody is told of them. */
  tracking: '',
  /** Takes reports of errors. */
  errorLog: 'https://log.example.com',
  /** The game's offer at the payment platform of WeiXin. */
  midasOffer: '6038295274',
};
