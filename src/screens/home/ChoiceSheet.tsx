import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { Row } from '../../components/Row';
import { Sheet } from '../../components/Sheet';
import { space } from '../../components/theme';
import { ChoiceTile } from '../../components/Tiles';
import type { Choice, Menu } from '../../data/menus';
import { goBack } from '../../platform/navigation';
import { open } from './tiles';

/** A menu. Some choices open a submenu, which replaces it. */
export function ChoiceSheet(menu: Menu) {
  const [{ title, choices }, setMenu] = useState(menu);
  const choose = (choice: Choice) => ('choices' in choice ? setMenu(choice) : void open(choice));
  return (
    <Sheet isMenu t={title} onClose={goBack}>
      <Row style={styles.choices}>
        {choices.map(choice => (
          <ChoiceTile key={choice.title} t={choice.title} icon={choice.icon} onPress={() => choose(choice)} />
        ))}
      </Row>
    </Sheet>
  );
}

const styles = StyleSheet.create({ choices: { gap: space.side } });
