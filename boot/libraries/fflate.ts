// Only what the client asks for, a fifth of the whole
export { inflateSync, strFromU8, unzipSync, unzlibSync } from 'fflate';
