import { journey } from './journey.ts';

journey('the app starts with the sign-in page', app => app.see('Đăng nhập'));
