/*
 * Backs the badge counts of one card type with two collections that are maintained differently.
 * The set of new prefixes is read from the player preferences on construction and written back
 * whole after each real change. The list of promotable families is derived from the owned cards
 * and rebuilt on demand when the profile's card version has moved. CardUIStateManager creates one
 * item per type, drops them all when the profile changes, and redraws its badges when Add or
 * Remove returns true.
 */
using System.Buffers.Text;
using System.Text;

public partial class CardUIStateManager
{
    /// <summary>
    /// The new and the promotable cards of one type, each identified by its prefix: its family and an underscore. The
    /// new ones are kept between runs.
    /// </summary>
    public sealed class CardTypeItem
    {
        public readonly string cardType;

        readonly HashSet<string> newCardSet = [];
        List<EquippableBaseCardDefinition> promotable = []; // the bases of their families
        /// <summary>
        /// The card version that the promotable list was built from. NeverDrawn is -1, so the first
        /// count builds the list as long as no real version has that value.
        /// </summary>
        int cardVersion = NeverDrawn;

        public CardTypeItem(string cardType)
        {
            this.cardType = cardType;
            // Must follow the assignment above, since both the preference keys and the ownership
            // test use the card type.
            Restore();
        }

        string CountKey => $"UI_CUSM_{cardType}_NewCardCount";
        MetaCard[] OwnedCards => ProfileManager.Instance.Cards(cardType);

        public bool Contains(string prefix) => newCardSet.Contains(prefix);

        public bool Owns(string prefix) => OwnedCards.Any(card => CardFamily.IsSame(card.FID, prefix));

        /// <returns>Whether that changed anything; the same goes for the next method.</returns>
        public bool Add(string prefix) => StoreIf(newCardSet.Add(prefix));

        public bool Remove(string prefix) => StoreIf(newCardSet.Remove(prefix));

        /// <summary>A card that is both new and promotable counts once, as new.</summary>
        /// <param name="gearSlot">Null for all.</param>
        public int GetBestNotifyCount(out NotifyType type, string missionType, string? gearSlot)
        {
            // Has to come first, because the promotable list may date from an older card version.
            Update();
            var anySlot = string.IsNullOrEmpty(gearSlot);
            // Prefixes that no longer lead to an equippable definition drop out here, though they
            // stay in the stored set. Being a set, it also gives the count below a quick test for
            // overlap.
            var fresh = newCardSet
                .Select(static prefix => CardDefinitionManager.Instance.CardDefinition(CardFamily.Of(prefix)))
                .OfType<EquippableBaseCardDefinition>()
                .Where(family => Serves(family, missionType))
                .Where(family => anySlot || family is not GearCardDefinition gear || gear.gearSlot == gearSlot)
                .ToHashSet();
            // With two new families and three promotable ones, of which one is also new, this
            // yields 2. The method then returns 4 and reports New, so the type names the
            // weightiest reason and not that of every card counted.
            var ready = promotable.Count(family =>
                Serves(family, missionType)
                && (anySlot || (family as GearCardDefinition)?.gearSlot == gearSlot)
                && !fresh.Contains(family)
            );
            type =
                fresh.Count > 0 ? NotifyType.New
                : ready > 0 ? NotifyType.Promote
                : NotifyType.None;
            return fresh.Count + ready;
        }

        /// <summary>All missions of the campaign count as one kind here.</summary>
        static bool Serves(EquippableBaseCardDefinition family, string missionType) =>
            family is not GearCardDefinition { gearSlot: "" }
            && family.missionTypes.Any(type => KindOf(type) == KindOf(missionType));

        /// <summary>
        /// Arena and PvP stay themselves and anything else becomes the story type, so two different
        /// campaign types match each other but neither matches arena.
        /// </summary>
        static string KindOf(string missionType) =>
            missionType is MissionManager.arenaMissionType or MissionManager.pvpMissionType
                ? missionType
                : MissionManager.storyMissionType;

        void Update()
        {
            if (cardVersion == ProfileManager.CardsVersion)
                return;
            cardVersion = ProfileManager.CardsVersion;
            promotable =
            [
                .. OwnedCards
                    .Where(CardFamily.CanBePromoted)
                    .Select(CardFamily.BaseOf)
                    .OfType<EquippableBaseCardDefinition>(),
            ];
        }

        string EntryKey(int index) => $"UI_CUSM_{cardType}_NewCardFID_{index}";

        /// <summary>
        /// Reads only as many entries as the stored count says. An entry that isn't valid Base64,
        /// or whose family the player doesn't own, is skipped in memory but stays in the
        /// preferences until the next change rewrites them.
        /// </summary>
        void Restore()
        {
            var count = PlayerPrefsHelper.ReadInt(CountKey, 0);
            for (var i = 0; i < count; i++)
            {
                var entry = PlayerPrefsHelper.ReadString(EntryKey(i), "");
                if (
                    Base64.IsValid(entry)
                    && Encoding.UTF8.GetString(Convert.FromBase64String(entry)) is var prefix
                    && Owns(prefix)
                )
                    newCardSet.Add(prefix);
            }
        }

        bool StoreIf(bool changed)
        {
            if (!changed)
                return false;
            // Entries are renumbered from 0 on each write. When three shrink to two, the key with
            // index 2 keeps its old value, but the count of 2 stops Restore from reading it.
            PlayerPrefsHelper.WriteInt(CountKey, newCardSet.Count);
            foreach (var (i, prefix) in newCardSet.Index())
                PlayerPrefsHelper.WriteString(EntryKey(i), Convert.ToBase64String(Encoding.UTF8.GetBytes(prefix)));
            return true;
        }
    }
}
