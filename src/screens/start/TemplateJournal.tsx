import { Image } from 'expo-image';
import { useEffect, useState } from 'react';
import { ScrollView, Text } from 'react-native';

import { apiCall, type PublicJournal, type PublicTemplate } from '../../api/public.ts';
import { trackFAEvent } from '../../cloud/reports.ts';
import MainButton from '../../components/buttons/MainButton.tsx';
import { Instead } from '../../components/lists/Instead.tsx';
import { MomentCard } from '../../components/moments/MomentCard.tsx';
import { Screen } from '../../components/screen/Screen.tsx';
import { useStrings } from '../../i18n/index.ts';
import { goTo } from '../../navigation/navigation.ts';
import { searchReducer } from '../../state/search.ts';
import { useStyle } from '../../theme/index.ts';
import { Journal } from '../../theme/sheets/Journal.ts';

/** The template with its moments, as visitors may read it. */
function useTemplate(sid: string) {
  const [tries, setTries] = useState(0);
  const [read, setRead] = useState<{ tries: number; journal?: PublicJournal }>();
  useEffect(() => {
    let current = true;
    void apiCall<PublicJournal>('storybooks', { type: 'storybook-public', sid }).then((reply) => {
      if (current) setRead({ tries, ...(reply.success && { journal: reply.data }) });
    });
    return () => void (current = false);
  }, [sid, tries]);
  const loading = read?.tries !== tries;
  return { journal: read?.journal, loading, failed: !loading && !read.journal, again: () => setTries(tries + 1) };
}

/** A journal to start from, before anybody has signed in. It becomes the visitor's own with their account. */
export function TemplateJournal({ template }: { template: PublicTemplate }) {
  const texts = useStrings();
  const styles = useStyle(Journal);
  const { journal, ...list } = useTemplate(template.id);
  const moments = journal?.narevoMoments.items ?? [];

  const take = () => {
    searchReducer({ type: 'SET_GUEST_STORIES', guestStories: { ...journal, narevoMoments: moments } });
    trackFAEvent('use_template', { userId: 'guest', template: template.id });
    goTo('PreAuthScreen');
  };
  return (
    <Screen title={template.name}>
      {moments.length ? (
        <ScrollView contentContainerStyle={[styles.column, { paddingVertical: 16, gap: 16 }]}>
          <Image
            source={template.publicUrl}
            accessibilityLabel=""
            contentFit="cover"
            style={[styles.photo, { borderRadius: 14 }]}
          />
          <Text style={[styles.message, { alignSelf: 'center' }]}>{template.description}</Text>
          {moments.map((moment) => (
            <MomentCard bare key={moment.id} moment={{ ...moment, media: moment.media?.items ?? [] }} />
          ))}
          <MainButton title={texts.useTemplate} onPress={take} style={styles.button} />
        </ScrollView>
      ) : (
        <Instead read={list} empty={{ picture: 'add_moments_ios', message: texts.noMoments }} />
      )}
    </Screen>
  );
}
