export const THANKSGIVING = 230;

/** Tickets roast turkeys, which bring shovels; those dig up corn, which can be exchanged. */
export const [TURKEY_TICKET, CORN, SHOVEL] = [504_174, 500_778, 500_779];
