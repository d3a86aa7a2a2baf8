// Single sign-on wants the app's id signed. The app never signs anything else, so it is done when the app is built, and the
// key (RSA, the base64 of a PKCS#1 key, in which blanks don't count) stays on that machine.
const { createPrivateKey, sign } = require('node:crypto');

const { KTA_PRIVATE_KEY_IAM: key, EXPO_PUBLIC_KTA_PRIVATE_KEY_APP_ID: id } = process.env;
if (key && id) {
  const der = Buffer.from(key.replaceAll(' ', ''), 'base64');
  const privateKey = createPrivateKey({ key: der, format: 'der', type: 'pkcs1' });
  process.env.EXPO_PUBLIC_IAM_SIGNATURE = sign('sha256', Buffer.from(id), privateKey).toString('base64');
}
