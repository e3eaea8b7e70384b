export { cbc } from '@noble/ciphers/aes.js';
export { bytesToHex, hexToBytes } from '@noble/ciphers/utils.js';
