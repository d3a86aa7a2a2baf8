// Single sign-on requires a signature of the app's id. The private key signs nothing else, so the id is signed at build
// time, and the key (RSA, PKCS#1 in base64, in which spaces are ignored) stays on the build machine.
const { createPrivateKey, sign } = require('node:crypto');

const { KTA_PRIVATE_KEY_IAM: key, EXPO_PUBLIC_KTA_PRIVATE_KEY_APP_ID: id } = process.env;
if (key && id) {
  const der = Buffer.from(key.replaceAll(' ', ''), 'base64');
  const privateKey = createPrivateKey({ key: der, format: 'der', type: 'pkcs1' });
  process.env.EXPO_PUBLIC_IAM_SIGNATURE = sign('sha256', Buffer.from(id), privateKey).toString('base64');
}
