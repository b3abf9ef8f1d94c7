/** Version of the JavaScript bundle, which over-the-air updates replace. */
export const codePushVersion = '8.6.0';
