import { NavigationContainer, useNavigation } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { registerRootComponent } from 'expo';
import { useState } from 'react';
import { Button, FlatList, ScrollView, Text, TextInput, View } from 'react-native';

const Stack = createStackNavigator();
const fields = Number(new URLSearchParams(location.search).get('fields'));
const rows = Array.from({ length: 1000 }, (_, i) => `Row ${i + 1}`);

function Field({ label }: { label: string }) {
  const [text, setText] = useState('');
  return (
    <View>
      <Text>{label}</Text>
      <TextInput aria-label={label} value={text} onChangeText={setText} />
    </View>
  );
}

function SignIn() {
  const { navigate } = useNavigation<{ navigate: (name: string) => void }>();
  return (
    <View>
      <Field label="Name" />
      <Field label="Password" />
      <Button title="Form" onPress={() => navigate('Form')} />
      <Button title="List" onPress={() => navigate('List')} />
    </View>
  );
}

const Form = () => (
  <ScrollView>
    {Array.from({ length: fields }, (_, i) => (
      <Field key={i} label={`Field ${i + 1}`} />
    ))}
  </ScrollView>
);

const List = () => (
  <FlatList
    data={rows}
    keyExtractor={row => row}
    renderItem={({ item }) => <Text style={{ height: 150 }}>{item}</Text>}
  />
);

registerRootComponent(() => (
  <NavigationContainer documentTitle={{ enabled: false }}>
    <Stack.Navigator screenOptions={{ cardStyle: { flex: 1 } }}>
      <Stack.Screen name="SignIn" component={SignIn} />
      <Stack.Screen name="Form" component={Form} />
      <Stack.Screen name="List" component={List} />
    </Stack.Navigator>
  </NavigationContainer>
));
