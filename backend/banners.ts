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
  appliances: { shows: ['airfryer', 'kettle', 'fan', 'ricecooker'], colour: '#c9dcf3' },
};
