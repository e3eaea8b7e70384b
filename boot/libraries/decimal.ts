export { Decimal as default } from 'decimal.js';
