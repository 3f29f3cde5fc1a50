/*
 * Holds the constants file against the fields of MetaConsts, the card table and BootTweak.JSON,
 * and yields a line for each mismatch.
 */
using System.Text.Json;

namespace Vaskel.Content.Tests;

/// <summary>A constant with a wrong name keeps its default, and a reward with one is never paid.</summary>
sealed class ServerConstants : ContentRule
{
    static readonly string Constants = ProfileManager.CreateTweakFileName();

    public override IEnumerable<string> Check(ShippedContent content)
    {
        // Reading into MetaConsts drops members that it has no field for, so the file is parsed
        // again below as plain JSON, where a misspelt name still shows.
        var consts = content.Table<MetaConsts>(Constants);
        // Ids of all kinds of card share one set, so a reward may name a card of whichever kind.
        var cards = JsonElement
            .Parse(content.Text("AllTheCards2.JSON"))
            .EnumerateObject()
            .SelectMany(kind => kind.Value.EnumerateArray())
            .Select(card => card.GetProperty("friendlyID").GetString())
            .ToHashSet();
        foreach (var member in JsonElement.Parse(content.Text(Constants)).EnumerateObject())
        {
            if (typeof(MetaConsts).GetField(member.Name) == null)
                yield return $"{Constants}: there is no constant \"{member.Name}\"";
        }
        string[] named =
        [
            .. consts.profileStartingCards,
            .. consts.facebookLoginReward,
            .. consts.facebookLikeReward,
            .. consts.rewardForRedeem,
            .. consts.energyCost,
            .. consts.pvpEnergyCost,
            .. consts.eventEnergyCost,
        ];
        // Only the lookup uses the trimmed name; the message shows the entry as the file has it.
        foreach (var unknown in named.Where(text => !cards.Contains(ProfileManager.TrimFriendly(text))))
            yield return $"{Constants}: \"{unknown}\" names no card";
        if (content.Table<BootTweaks.BootTweak>("BootTweak.JSON").version != consts.bootTweakVersion)
            yield return $"{Constants}: bootTweakVersion is not the version in BootTweak.JSON";
    }
}
