import { Frame } from './Frame';
import { Navigator } from './Navigator';

export function App() {
  return (
    <Frame>
      <Navigator />
    </Frame>
  );
}
