import { ed25519 } from '@noble/curves/ed25519.js';
import { hexToBytes } from '@noble/curves/utils.js';
import { boot } from '../../framework/boot';
import { RefLoader } from '../../framework/ref/RefLoader';
import { LoadUtil } from '../../framework/utils/LoadUtil';
import { Game } from '../Game';

/** Signatures of the archives, one for each language. */
const SIGNATURES = 'res/ref1.sig';
const LENGTH = 64;

/** Whether the operator has signed the tables that are loaded. Pages without TLS have no cipher of the browser's for this. */
export async function areTablesSigned(): Promise<boolean> {
  const { ref } = RefLoader;
  if (!ref || !boot._tables_key_ || !(await Game.ModuleMgr.loadModuleByName('signature'))) return false;
  await LoadUtil.load(SIGNATURES, 'bytes');
  const signatures = LoadUtil.getRes<Uint8Array>(SIGNATURES) ?? new Uint8Array();
  const key = hexToBytes(boot._tables_key_);
  for (let at = 0; at + LENGTH <= signatures.length; at += LENGTH)
    if (ed25519.verify(signatures.subarray(at, at + LENGTH), ref, key)) return true;
  return false;
}
