export { miniGame as qqHost } from './miniGame';
