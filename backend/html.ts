const entities: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;' };
export const escapeHtml = (text: string): string => text.replace(/[&<>"]/g, mark => entities[mark]!);
export const money = (amount: number): string => `${amount.toLocaleString('vi-VN')} VNĐ`;

const style = `
@font-face { font-family: KTA; font-weight: 500; src: url(/page-fonts/500Medium/BeVietnamPro_500Medium.ttf); }
@font-face { font-family: KTA; font-weight: 700; src: url(/page-fonts/700Bold/BeVietnamPro_700Bold.ttf); }
* { box-sizing: border-box; margin: 0; }
html { background: linear-gradient(270deg, #004481, #1E8FBD 90%); min-height: 100%; }
body { max-width: 480px; margin: 0 auto; padding: 16px; font: 500 15px/1.45 KTA, system-ui, sans-serif; }
header { display: flex; align-items: center; height: 44px; }
main { padding: 24px 16px 16px; border-radius: 24px; background: #fff; }
h1 { color: #006CB1; font-size: 19px; line-height: 1.3; }
h2 { margin-top: 20px; color: #006CB1; font-size: 15px; }
p { margin-top: 8px; }
small { display: block; color: #757575; font-size: 13px; font-weight: 500; }
dl { margin-top: 16px; }
dl div { display: flex; justify-content: space-between; gap: 12px; padding: 10px 0; border-bottom: 1px solid #D5E0E9; }
dd { text-align: right; }
dl .total { align-items: center; margin-top: 8px; padding: 12px 16px; border: 0; border-radius: 14px; background: #004481; color: #fff; font-weight: 700; }
.total small { color: #E3ECF4; }
.total dd { color: #FFA500; font-size: 19px; white-space: nowrap; }
.note { margin-top: 16px; color: #757575; font-size: 13px; }
form { display: flex; gap: 12px; margin-top: 24px; }
button { flex: 1; min-height: 48px; border: 0; border-radius: 18px; background: #F1A400; color: #fff; font: inherit; font-weight: 700; text-shadow: 0 0 3px #2A1400; cursor: pointer; }
button small { display: inline; color: inherit; }
button.aside { border: 2px solid #006CB1; background: #fff; color: #006CB1; text-shadow: none; }
.choice { display: block; margin-top: 12px; padding: 10px 16px; border-radius: 14px; background: #E8F4FF; color: #004481; font-weight: 700; text-decoration: none; }
button:focus-visible, .choice:focus-visible { outline: 3px solid #1E8FBD; outline-offset: 2px; }`;

const logo = `<svg viewBox="0 0 136 48" height="32" role="img" aria-label="KTA"><path fill="#fff" d="M9.5 3H16v38.86C9.15 37.7 5 31.68 5 23.5v-16A4.5 4.5 0 0 1 9.5 3zM30.5 27.7l7.89 8.8c-2.36 2.81-5.54 5.12-9.36 6.96L21.5 34.5z"/><path fill="#F1A400" d="M32 3h6.5A4.5 4.5 0 0 1 43 7.5v6.76L19 32.5v-11z"/><path fill="#fff" fill-rule="evenodd" d="M52 9h7v12L69 9h8.8L66.5 22.3 78.5 39h-8.4L61.8 27.4 59 30.6V39h-7zM79 9h25v6.5h-9V39h-7V15.5h-9zM112.5 9h8l11 30h-7.6l-2-6h-10.8l-2 6h-7.6zm4 7.5L113 27h7z"/></svg>`;

/** A page in the app's look. The app recognises the sign-out page by its title, so `title` is used unchanged. */
export const page = (title: string, content: string): string => `<!doctype html>
<html lang="vi"><head><meta charset="utf-8"><meta name="viewport" content="width=device-width, initial-scale=1">
<title>${title}</title><style>${style}</style></head>
<body><header>${logo}</header><main>${content}</main></body></html>`;
