export { default } from 'protobufjs/light.js';
