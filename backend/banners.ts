/** Banners as the home and the deal lists show them, 343 wide to 120 high. */
export const bannerPictures: Record<string, { shows: string[]; colour: string }> = {
  groceries: {
    shows: ['crate:red-apple', 'basket:tomato', 'milk:cow-face', 'crate:egg'],
    colour: '#ffd9a0',
  },
  living: { shows: ['sofa', 'lamp', 'vase', 'blanket'], colour: '#cfe3d4' },
  beauty: {
    shows: ['pump:rose', 'jar:avocado', 'tube:herb', 'bottle:honey-pot'],
    colour: '#f9cfd6',
  },
  // For guests: what a new member gets.
  farm: {
    shows: ['basket:potato', 'seedling', 'basket:strawberry', 'sunflower'],
    colour: '#cfe8b4',
  },
  coupon: {
    shows: ['ticket', 'wrapped-gift', 'money-bag', 'ticket'],
    colour: '#ffd0c4',
  },
  appliances: { shows: ['airfryer', 'kettle', 'fan', 'ricecooker'], colour: '#c9dcf3' },
};
