/*
 * Reads the list of gifts once and narrows it on the device to one country and one price with
 * giftsFor. The drop-down and the price buttons store only wishes; what is shown as selected is
 * what giftsFor makes of them. Pressing a gift that the balance covers puts it into state and
 * opens a popup, where an address is entered and the purchase is made.
 */
import { Image } from 'expo-image';
import { useRef, useState } from 'react';
import { Text, View } from 'react-native';

import { useList } from '../../api/read.ts';
import { buyGift, useFetchNarevoStar } from '../../api/stars.ts';
import { InviteCapsule } from '../../components/buttons/Invite.tsx';
import MainButton from '../../components/buttons/MainButton.tsx';
import { Touch } from '../../components/buttons/Touch.tsx';
import { useWorking } from '../../components/buttons/useWorking.ts';
import { NarevoDropDown } from '../../components/forms/NarevoDropDown.tsx';
import { NarevoTextField } from '../../components/forms/NarevoTextField.tsx';
import { TextButton } from '../../components/header/TextButton.tsx';
import { PagedList } from '../../components/lists/PagedList.tsx';
import { Screen } from '../../components/screen/Screen.tsx';
import type { SheetHandle } from '../../components/sheets/Sheet.tsx';
import { SimpleCenterAlignModal } from '../../components/sheets/SimpleCenterAlignModal.tsx';
import { fillText, useStrings } from '../../i18n/index.ts';
import { EMAIL_PATTERN } from '../../lib/login.ts';
import { showFailure } from '../../messages/showFailure.ts';
import { showToast } from '../../messages/toast.ts';
import { IMAGES } from '../../theme/images.ts';
import { useDeviceClass, useStyle } from '../../theme/index.ts';
import { giftsFor, priceOf, type Gift } from './gifts.ts';
import { Gifts } from './giftStyles.ts';

/** Gifts that stars buy in a country. They are sent to an e-mail address. */
export default function RedeemComponent() {
  const texts = useStrings();
  const styles = useStyle(Gifts);
  // Countries and prices are gathered from these items, so a gift beyond the limit would be
  // missing from the choices as well as from the list.
  const list = useList('listNarevoRewards', { limit: 1000 });
  // Wishes, which may be empty or no longer fit. Choosing a country replaces the whole object and
  // so drops the price, which lets the lowest price there take over; choosing a price keeps the
  // country.
  const [chosen, setChosen] = useState<{ country?: string; stars?: number }>({});
  // The gift in the popup. It stays set after the popup closes; the popup's content is keyed by
  // its id, so another gift starts with an empty address and no error.
  const [gift, setGift] = useState<Gift>();
  const { balance } = useFetchNarevoStar();
  const popup = useRef<SheetHandle>(null);
  // Worked out anew at each render. With nothing chosen and gifts in France for 50, 20 and 50, the
  // country is France, the prices are 20 and 50, and the gifts for 20 are shown. Use country and
  // stars from here for display, not those in chosen.
  const { countries, country, prices, stars, gifts } = giftsFor(list.items, chosen);
  const columns = useDeviceClass() === 'mobile' ? 2 : 3;
  return (
    <Screen title={texts.redeem}>
      <PagedList
        list={{ ...list, items: gifts }}
        columns={columns}
        header={
          list.items.length > 0 ? (
            <View style={styles.top}>
              <NarevoDropDown
                label={texts.selectYourCountry}
                dropdownOptions={countries.map((name) => ({ label: name, value: name }))}
                value={country}
                onItemSelected={({ value }) => setChosen({ country: value })}
              />
              <View role="radiogroup" style={styles.prices}>
                {prices.map((price) => (
                  <Touch
                    key={price}
                    role="radio"
                    aria-checked={price === stars}
                    onPress={() => setChosen({ ...chosen, stars: price })}
                    style={[styles.price, price === stars && styles.chosenPrice]}
                  >
                    <Text style={price === stars ? styles.chosenText : styles.priceText}>
                      {fillText(texts.starCount, { _: price })}
                    </Text>
                  </Touch>
                ))}
              </View>
            </View>
          ) : null
        }
        renderItem={(item) => (
          <ReedemCard
            gift={item}
            balance={balance}
            onChoose={() => {
              // The popup's content exists only once a gift is set, so both steps are needed.
              setGift(item);
              popup.current?.show();
            }}
          />
        )}
        empty={{ picture: 'gift_icon', message: texts.comingSoon }}
      />
      <SimpleCenterAlignModal
        ref={popup}
        label={texts.redeem}
        onRequestClose={() => popup.current?.close()}
        height={320}
        width="87%"
      >
        {gift && <Recipient key={gift.id} gift={gift} onDone={() => popup.current?.close()} />}
      </SimpleCenterAlignModal>
    </Screen>
  );
}

/** One gift, with the stars that are still missing for it. */
function ReedemCard({ gift, balance, onChoose }: { gift: Gift; balance: number; onChoose: () => void }) {
  const texts = useStrings();
  const styles = useStyle(Gifts);
  // At a price of 50 and a balance of 20 this is 30, and the card names the 30 stars instead of
  // offering the button. Zero or less means that the balance is enough.
  const missing = priceOf(gift) - balance;
  return (
    <View style={styles.card}>
      <Image
        source={gift.rewardImage || IMAGES.gift_icon}
        accessibilityLabel=""
        contentFit="contain"
        style={styles.picture}
      />
      <Text style={styles.name}>{gift.rewardName}</Text>
      <Text style={styles.about}>{gift.rewardDescription}</Text>
      {missing > 0 ? (
        <Text style={styles.missing}>{fillText(texts.starsRequired, { _: missing })}</Text>
      ) : (
        <InviteCapsule title={texts.redeem} onPress={onChoose} />
      )}
    </View>
  );
}

/**
 * Asks for the address and buys the gift. The popup belongs to the parent, which closes it through
 * onDone, after a purchase or when the person puts it off.
 */
function Recipient({ gift, onDone }: { gift: Gift; onDone: () => void }) {
  const texts = useStrings();
  const styles = useStyle(Gifts);
  const [address, setAddress] = useState('');
  // Set by the first attempt with an invalid address and not reset. No error shows while someone
  // is still typing for the first time; after that it comes and goes with the validity of the
  // address.
  const [refused, setRefused] = useState(false);
  const valid = EMAIL_PATTERN.test(address);
  // The order matters: an invalid address never reaches the server, and a failed purchase returns
  // before onDone, so the popup stays open with the address for another try. Only success closes
  // it and shows the toast. The first value drives the button's loading state.
  const [sending, send] = useWorking(async () => {
    if (!valid) return setRefused(true);
    const bought = await buyGift(gift.id, address);
    if (!bought.success) return showFailure(bought.error);
    onDone();
    showToast({ type: 'success', position: 'bottom', text1: texts.congrats, text2: texts.youGotReward });
  });
  return (
    <View style={styles.popup}>
      <Text role="heading" aria-level={2} style={styles.popupTitle}>
        {gift.rewardName} {texts.redeemPopupTitle}
      </Text>
      <NarevoTextField
        label={texts.recipientEmail}
        value={address}
        onChange={setAddress}
        autoCapitalize="none"
        keyboardType="email-address"
        error={refused && !valid ? texts.invalidEmail : null}
      />
      <MainButton title={texts.redeem} loading={sending} onPress={send} style={{ width: '100%' }} />
      <TextButton title={texts.Later} onPress={onDone} style={{ alignSelf: 'center' }} />
    </View>
  );
}
