import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';

import { getAppConfig } from '../../api/public.ts';
import { installedVersion, openStore } from '../../device/appStore';
import { Strings } from '../../i18n/index.ts';
import { compareVersions } from '../../lib/text.ts';
import { alert } from '../../messages/questions.ts';

/**
 * Tells that the store has a newer app: once for each visit where the update is a matter of choice, and whenever
 * somebody comes back to the page where it isn't.
 */
export async function fetchAppVersionConfig(cameBack = false): Promise<void> {
  const reply = await getAppConfig();
  if (!reply.success) return;
  const { app_current_version: newest, force_update: forced = false } = reply.data;
  if (!newest || !compareVersions(newest, installedVersion()) || forced !== cameBack) return;
  const update = await alert({
    title: Strings.newVersion,
    message: Strings.newVersionText,
    buttons: [
      { text: Strings.updateApp, value: true },
      ...(forced ? [] : [{ text: Strings.notNow, style: 'cancel' as const }]),
    ],
    cancelable: !forced,
  });
  if (update) await openStore();
}

export function useAppUpdateFunction(): { fetchAppVersionConfig: typeof fetchAppVersionConfig } {
  const navigation = useNavigation();
  useEffect(() => {
    if (!installedVersion()) return undefined;
    void fetchAppVersionConfig();
    return navigation.addListener('focus', () => void fetchAppVersionConfig(true));
  }, [navigation]);
  return { fetchAppVersionConfig };
}
