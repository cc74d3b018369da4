import { Component, lazy, Suspense, type ReactNode } from 'react';
import { Text } from 'react-native';

import { reportCrash } from '../cloud/analytics.ts';
import { hideLaunchScreen } from '../device/launch';
import { leavePage } from '../device/links';
import { Strings } from '../i18n/index.ts';

const Plain = ({ onHome }: { onHome: () => unknown }) => (
  <Text role="button" onPress={onHome} style={{ margin: 'auto', padding: 24 }}>
    {Strings.somethingWentWrong}
  </Text>
);

/** Its code may be what is missing. */
const ErrorView = lazy(() =>
  import('../components/notices/ErrorView.tsx').then(
    (module) => ({ default: module.ErrorView }),
    () => ({ default: Plain }),
  ),
);

interface Props {
  /** The app is about to be drawn anew. */
  onHome: () => void;
  children: ReactNode;
}

/** An error while drawing costs a page, not the app: the button on the error screen draws it anew, from home on. */
export class ErrorBoundary extends Component<Props, { failed: boolean }> {
  override state = { failed: false };

  static getDerivedStateFromError() {
    return { failed: true };
  }

  override componentDidCatch(error: unknown) {
    hideLaunchScreen();
    reportCrash(error);
  }

  #home = () => {
    leavePage();
    this.props.onHome();
    this.setState({ failed: false });
  };

  override render() {
    if (!this.state.failed) return this.props.children;
    return (
      <Suspense fallback={null}>
        <ErrorView onHome={this.#home} />
      </Suspense>
    );
  }
}
