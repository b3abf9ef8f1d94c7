/** Version of the JavaScript bundle. Over-the-air updates install a newer bundle. */
export const codePushVersion = '8.6.0';
