export { RefreshControl as Refresh } from 'react-native';
