import { View } from 'react-native';

import { serverUrl } from '../../app/config.ts';
import { Header } from '../../components/header/Header.tsx';
import { useInsets } from '../../components/sheets/insets';
import { WebPage } from '../../components/text/WebPage';
import { useParams } from '../../navigation/navigation.ts';
import { useStyle, useTheme } from '../../theme/index.ts';

/** Shows a page of the web under a title. Our own pages are told which theme they appear in. */
export default function WebViewComponent() {
  const { webData } = useParams('WebViewComponent');
  const { themeModeBackground } = useStyle();
  const { darkMode } = useTheme();
  const { top } = useInsets();
  const { url, title } = webData;
  return (
    <View style={[{ flex: 1, paddingTop: top }, themeModeBackground]}>
      <Header backTitle title={title} />
      <WebPage title={title} url={darkMode && url.startsWith(serverUrl()) ? `${url}&theme=dark` : url} />
    </View>
  );
}
