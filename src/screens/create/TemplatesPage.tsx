import { Text, View } from 'react-native';

import { useAllCategories } from '../../api/categories.ts';
import { useList } from '../../api/read.ts';
import { Touch } from '../../components/buttons/Touch.tsx';
import { Bound } from '../../components/journals/Bound.tsx';
import { PagedList } from '../../components/lists/PagedList.tsx';
import { Sideways } from '../../components/lists/Sideways.tsx';
import { Screen } from '../../components/screen/Screen.tsx';
import { useStartSide, useStrings } from '../../i18n/index.ts';
import { goTo } from '../../navigation/navigation.ts';
import { useConfig } from '../../state/config.ts';
import { useStyle } from '../../theme/index.ts';
import { JournalForm } from '../../theme/sheets/JournalForm.ts';
import { groupTemplates, type Template, type TemplateGroup } from './groupTemplates.ts';

/** Journals to begin with, a row for each category. It is a page of its own, and one behind the home screen's tabs. */
export default function TemplatesPage() {
  const texts = useStrings();
  const templates = useList('narevoStorybookState', { astate: 'public-template', sortDirection: 'DESC', limit: 1000 });
  const categories = useAllCategories();
  const order = useConfig((state) => state.configApi ?? state.colorTheme).categoriesOrderForTemplate;
  const list = {
    items: groupTemplates(templates.items, categories.items, texts, order),
    loading: templates.loading || categories.loading,
    failed: templates.failed || categories.failed,
    again: () => {
      templates.again();
      categories.again();
    },
  };
  return (
    <Screen title={texts.useTemplate}>
      <PagedList
        list={list}
        renderItem={(group) => <TemplateList group={group} />}
        empty={{ picture: 'create_story_ios', message: texts.noJournals }}
        contentStyle={{ maxWidth: 1200, paddingHorizontal: 0, paddingBottom: 24 }}
      />
    </Screen>
  );
}

function TemplateList({ group }: { group: TemplateGroup }) {
  const styles = useStyle(JournalForm);
  return (
    <View>
      <Text role="heading" aria-level={2} style={styles.templates}>
        {group.title}
      </Text>
      <Sideways arrows={{ label: group.title, height: styles.templateCover.height }} contentStyle={styles.shelf}>
        {group.templates.map((template) => (
          <TemplateCard key={template.id} template={template} />
        ))}
      </Sideways>
    </View>
  );
}

function TemplateCard({ template }: { template: Template }) {
  const styles = useStyle(JournalForm);
  // A name in another script still begins where its cover does.
  const side = useStartSide();
  const { id, name } = template;
  return (
    <Touch role="link" onPress={() => goTo('NewStoryDetailsContainer', { storyId: id })} style={styles.template}>
      <Bound journal={template} style={styles.templateCover} />
      <Text numberOfLines={2} style={[styles.templateName, side]}>
        {name}
      </Text>
    </Touch>
  );
}
