/*
 * Holds the offers and card events against the texts, layouts, skins, pictures, chests and cards
 * that they name. Check also looks for an offer for each kind that DynamicOfferManager declares.
 * The two Faults methods check what is peculiar to an offer or a card event, and both pass their
 * meta, a list of "key:value" entries between commas, to Presentation. That calls Layout for each
 * type of controller that will be shown, and Layout follows the chain of skins through Skins.
 */
using System.Text.RegularExpressions;
using Ulvar;
using static OfferController;

namespace Vaskel.Content.Tests;

/// <summary>
/// Every occasion for an offer has one, and all that an offer or a card event names exists. A missing layout, skin or
/// picture is an error of the server's, which restarts the game, and the banner asks again every few seconds.
/// </summary>
sealed class OffersResolve : ContentRule
{
    /// <summary>
    /// Keys is a pattern that has to match the whole key, and the entry's value is put behind
    /// Prefix: "ft2:Sale" needs the text TX_OFFER_Dialog_Sale.
    /// </summary>
    static readonly (string Keys, string Prefix)[] TextKeys =
    [
        ("t", "TX_OFFER_Title_"),
        ("ft[1-5]", "TX_OFFER_Dialog_"),
        ("pt[1-5]", "TX_OFFER_Panel_"),
        ("bt", "TX_OFFER_Button_"),
        ("ot", "TX_OFFER_Offer_"),
    ];

    public override IEnumerable<string> Check(ShippedContent content)
    {
        var offers = content.Table<List<Offer>>("Offers.JSON");
        var events = content.Table<List<CardEventItem>>("CardEventDefinitions.JSON");
        // The kinds are the constants whose names begin with offerType; IsLiteral keeps out other
        // fields, which have no raw constant value. An offer serves a kind if its first kind is
        // the same or has one digit more: "x" and "x3" serve x, "x12" doesn't.
        return
        [
            .. from occasion in typeof(DynamicOfferManager).GetFields()
            where occasion.Name.StartsWith("offerType") && occasion.IsLiteral
            let kind = (string)occasion.GetRawConstantValue()!
            where !offers.Exists(offer => Regex.IsMatch(offer.kinds[0], $@"^{kind}\d?$"))
            select $"There is no offer of the kind {kind}",
            .. offers.SelectMany(offer => Faults(offer, content).Select(fault => $"The offer {offer.id} {fault}")),
            .. events.SelectMany(pack =>
                Faults(pack, content).Select(fault => $"The card event {pack.friendlyID} {fault}")
            ),
        ];
    }

    static IEnumerable<string> Faults(Offer offer, ShippedContent content)
    {
        if (offer.id.AsSpan().ContainsAny(",:&`"))
            yield return "has an id that can't be stored";
        // Stands behind the check of the id, which thus holds for these offers too, while the rest
        // is skipped.
        if (Value(offer.meta, "ci") != null || Value(offer.meta, "cm") != null)
            yield break; // the store has a panel of its own for it
        if (offer.kinds.Length != 1)
            yield return "needs exactly one kind, or it could be active twice and sold once";
        // Searches the raw text of the table. The quotation marks make sure that a speaker isn't
        // found as the beginning of a longer name.
        if (Value(offer.meta, "sk") is { } speaker && !content.Text("EnemyDefsNew.JSON").Contains($"\"SK:{speaker}\""))
            yield return $"is presented by {speaker}, whom nobody looks like";
        // The layout of type Offer is needed only if somebody presents the offer.
        ControllerType[] shown =
            Value(offer.meta, "sk") == null ? [ControllerType.Panel] : [ControllerType.Panel, ControllerType.Offer];
        foreach (var fault in Presentation(offer.meta, [ControllerType.Fullscreen, .. shown], content))
            yield return fault;
    }

    static IEnumerable<string> Faults(CardEventItem pack, ShippedContent content)
    {
        ControllerType[] shown = [ControllerType.Fullscreen, ControllerType.Panel, ControllerType.Button];
        foreach (var fault in Presentation(pack.metaData, shown, content).Concat(Unknown(pack.exampleRewards, content)))
            yield return fault;
        var chest = Value(pack.metaData, "ct");
        // The chest is the name of a style, and it's enough if one skin in the banner's chain has
        // it.
        if (
            Value(pack.metaData, "bs") is { } banner
            && !Skins(banner, content).Any(skin => skin.styles.Exists(style => style.name == chest))
        )
            yield return $"has no picture of {chest} for the banner";
    }

    /// <summary>
    /// An entry that is no pair is reported and still goes through the search for texts, where its
    /// last part is taken as the value. IsDefined compares the chest with the names of the enum,
    /// including their case. The examples under "er" are separated by semicolons.
    /// </summary>
    static IEnumerable<string> Presentation(string meta, ControllerType[] shown, ShippedContent content) =>
        [
            .. from entry in meta.Split(',')
            where entry.Split(':').Length != 2
            select $"has \"{entry}\", which is no key with a value",
            .. from entry in meta.Split(',').Select(entry => entry.Split(':'))
            from text in TextKeys
            where Regex.IsMatch(entry[0], $"^{text.Keys}$") && !content.Texts.ContainsKey(text.Prefix + entry[^1])
            select $"lacks the text {text.Prefix}{entry[^1]}",
            .. from chest in new[] { Value(meta, "ct") }
            where chest != null && !Enum.IsDefined(typeof(ModalDialog_CardReward.ChestType), chest)
            select $"names the unknown chest {chest}",
            .. Unknown(Value(meta, "er")?.Split(';') ?? [], content),
            .. shown.SelectMany(type => Layout(meta, type, content)),
        ];

    static IEnumerable<string> Layout(string meta, ControllerType type, ShippedContent content)
    {
        // The first letter of the type makes the keys: Panel has its layout under "Pl" and its
        // skin under "Ps".
        var initial = $"{type}"[0];
        var file = $"{SceneSerialization.LayoutFolder}/{Value(meta, $"{initial}l")}.json";
        // From here on each step needs the one before, so the first failure is returned alone.
        if (!content.FileNames.Contains(file))
            return [$"lacks {file}, its layout as {type}"];
        var layout = SceneSerialization.Deserialize(content.Text(file), new SceneObject("Holder").Transform)?.Top;
        if (layout == null)
            return [$"has {file}, which the game refuses to read"];
        if (layout.Get<OfferController>()?.type != type)
            return [$"has {file}, which is no layout for {type}"];
        var name = Value(meta, $"{initial}s") ?? "";
        var skins = Skins(name, content).ToList();
        // The chain has to end with a skin that derives from none. If A derives from B and B has
        // no file, the list is only A, which still names a parent. If B derives from A again, the
        // list ends with B, which names one as well.
        if (skins is not [.., { derivedFrom: null or "" }])
            return [$"lacks the skin \"{name}\" or one that it derives from"];
        // A style that the layout uses may come from any skin in the chain, but each style of each
        // skin needs its picture in every definition.
        return
        [
            .. from image in layout.GetAllBelow<UIImage>(includeInactive: true)
            where
                image is { Type: UIImage.ImageType.Style, AtlasSprite.Length: > 0 }
                && !skins.Exists(skin => skin.styles.Exists(style => style.name == image.AtlasSprite))
            select $"lacks the style {image.AtlasSprite} in the skin {name}",
            .. from skin in skins
            from style in skin.styles
            from definition in Enum.GetValues<UIDefinition>()
            let picture = OfferContentManager.PathOf(skin, style, definition)
            where !content.HasDownload(picture)
            select $"lacks the picture {picture}",
        ];
    }

    /// <summary>A skin and those that it derives from, as far as they exist.</summary>
    static IEnumerable<UISkin> Skins(string? name, ShippedContent content)
    {
        var seen = new HashSet<string>();
        // Add returns false for a file that was seen before, which ends the loop when skins derive
        // from each other in a circle.
        while (
            $"{UISkin.GetServerSkinPath()}/{name}.json" is var file
            && seen.Add(file)
            && content.FileNames.Contains(file)
        )
        {
            var skin = content.Table<UISkin>(file);
            yield return skin;
            name = skin.derivedFrom;
        }
    }

    /// <summary>
    /// Any quoted string in the card table that equals the name counts as a match.
    /// </summary>
    static IEnumerable<string> Unknown(string[] examples, ShippedContent content) =>
        from card in examples
        where !content.Text("AllTheCards2.JSON").Contains($"\"{card}\"")
        select $"gives the example {card}, which is no card";

    static string? Value(string meta, string key) => MenuMode_Helpers.GetCommaSeparatedProperty(meta, key);

    /// <summary>
    /// Has just the members that this rule reads.
    /// </summary>
    sealed class Offer
    {
        public string id = "";
        public string[] kinds = [];
        public string meta = "";
    }
}
