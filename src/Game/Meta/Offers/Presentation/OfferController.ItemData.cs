using System.Globalization;

public partial class OfferController
{
    /// <summary>An offer of the server's or a card event, as every presentation reads it.</summary>
    public sealed class ItemData
    {
        public Type type;
        public string metaType = ""; // the kind under which an offer is kept active
        public string? id; // of the offer, or of the event's item in the catalogue
        public string? cost;
        public string? meta;
        public bool hasEndTime;
        public bool purchased;
        public bool dismissed; // without an answer: by the back key, or because it couldn't be bought
        public string? declineText; // for hosts where declining has another meaning
        public DateTime endTime; // on the server's clock
        public string[] rewards;

        public ItemData(string metaType, MetaOffer offer)
        {
            (type, this.metaType) = (Type.Offer, metaType);
            (id, cost, meta) = (offer.ID, offer.Cost, offer.Meta);
            rewards = [.. (offer.Rewards ?? []).Concat(ExampleRewards()).Where(IsCard)];
        }

        public ItemData(CardEventManager.EventDetails gacha)
        {
            var pack = gacha.eventItem;
            (type, id, cost, meta) = (Type.Gacha, pack.PurchaseUID(0), pack.Commodity(0), pack.metaData);
            rewards = pack.GetExampleRewardsForRegion();
            if (!CardEventManager.Instance.GetIsInfiniteEvent(gacha.groupName))
                (hasEndTime, endTime) = (true, gacha.endTime);
        }

        public enum Type
        {
            Unknown,
            Gacha,
            Offer,
        }

        /// <summary>Leaves out the cards of regions that the player hasn't reached.</summary>
        public static string[] WithinReach(IEnumerable<string> rewards) =>
            [
                .. rewards.Where(static reward =>
                    !string.IsNullOrEmpty(reward) && !EquippableBaseCardDefinition.GetIsRegionLocked(CardOf(reward))
                ),
            ];

        /// <summary>The rewards without the weapons that the player has already.</summary>
        public string[] Rewards()
        {
            var owned = ProfileManager.Instance.WeaponCards().Select(static weapon => weapon.FID).ToHashSet();
            return [.. rewards.Where(reward => !owned.Contains(CardOf(reward)))];
        }

        /// <summary>Examples of what a chest may hold.</summary>
        public string[] ExampleRewards() => WithinReach(Property("er")?.Split(';') ?? []);

        public string? ChestType() =>
            Property("ct") switch
            {
                "Premium" => "GemChest",
                "Premium2" => "GiftWrappedChest",
                "Premium3" => "PVPLarge",
                var chest => chest,
            };

        /// <summary>How long it can be bought, once it has been made.</summary>
        public int AvailabilityHours() => Number("av") ?? MetaConstsManager.metaConsts.dynamicOfferAvailabilityHours;

        /// <summary>How long no other offer of its kind is made.</summary>
        public int ExpiryHours() => Number("ex") ?? MetaConstsManager.metaConsts.dynamicOfferRepeatHours;

        public bool HideOfferTimeout() => Number("hot") is not (null or 0);

        public string? OriginalPrice() => Property("op");

        public string? ColourScheme(ControllerType type) =>
            (type == ControllerType.Offer ? Property("ocs") : null) ?? Property("cs");

        /// <summary>0 shows the first reward; 1 shows them all in turn.</summary>
        public int CycleMethod() => Number("c") ?? 0;

        /// <summary>Which rewards show in a row of small cards: 1 all, 2 all but the first, 3 the examples.</summary>
        public string? MiniRewards() => Property("r");

        public string? TitleText() => Property("t");

        /// <param name="line">1 to 5.</param>
        public string? FullscreenText(int line) => Property($"ft{line}");

        /// <param name="line">1 to 5.</param>
        public string? PanelText(int line) => Property($"pt{line}");

        public string? ButtonText() => Property("bt");

        public string? Layout(ControllerType type) => Property($"{Initial(type)}l");

        public string? Skin(ControllerType type) => Property($"{Initial(type)}s");

        public string? FullScreenLayout() => Layout(ControllerType.Fullscreen);

        public string? FullScreenSkin() => Skin(ControllerType.Fullscreen);

        public string? OfferLayout() => Layout(ControllerType.Offer);

        public string? OfferSkin() => Skin(ControllerType.Offer);

        /// <summary>Whether a character presents it on the story board.</summary>
        public bool IsStoryBoardOffer() => OfferCharacterSkin() != null;

        /// <summary>What that character says, in the player's language.</summary>
        public string? OfferText() => Property("ot") is { } text ? TextManager.Msg("TX_OFFER_Offer_" + text) : null;

        public string? OfferCharacterSkin() => Property("sk");

        public string? OfferCharacterWeapon() => Property("wp");

        public string FactionID() => Property("fa") ?? "-2";

        static string CardOf(string reward) => new FriendlyIDData(reward).cardID;

        static bool IsCard(string reward) =>
            CardDefinitionManager.Instance.DummyCardFromFriendlyID(CardOf(reward)) != null;

        static char Initial(ControllerType type) =>
            type switch
            {
                ControllerType.Fullscreen => 'f',
                ControllerType.Panel => 'p',
                ControllerType.Button => 'b',
                _ => 'o',
            };

        string? Property(string key) =>
            MenuMode_Helpers.GetCommaSeparatedProperty(meta, key) is { Length: > 0 } value ? value : null;

        /// <summary>Null without the key; 0 if its value isn't a number.</summary>
        int? Number(string key) =>
            Property(key) is not { } text ? null
            : int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number
            : 0;
    }
}
