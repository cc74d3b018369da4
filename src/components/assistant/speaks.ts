import { useLanguage } from '../../i18n/index.ts';
import { useConfig } from '../../state/config.ts';

/** Whether the assistant writes in the language of the app, as far as the server has said. */
export function useAssistantSpeaks(): boolean {
  const [own] = useLanguage().split('-') as [string];
  return useConfig(({ configApi }) => configApi?.assistantLanguages?.includes(own) ?? true);
}
