/** What is paid for a reduced offer. Discounts are percent of the price; 0 and 100 stand for none. */
export const discounted = (price: number, discount: number): number =>
  discount > 0 && discount < 100 ? Math.ceil((price * discount) / 100) : price;
