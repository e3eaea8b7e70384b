export { ed25519 } from '@noble/curves/ed25519.js';
export { hexToBytes } from '@noble/curves/utils.js';
