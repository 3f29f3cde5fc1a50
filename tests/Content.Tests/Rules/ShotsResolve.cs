/*
 * Follows names from projectiles to the prefabs in the packs, and from cards to projectiles and
 * skins, and reports those that lead nowhere.
 */
namespace Vaskel.Content.Tests;

/// <summary>A weapon whose bullet is missing spends its rounds and fires nothing; gear without a skin leaves a hole in its wearer.</summary>
sealed class ShotsResolve : ContentRule
{
    public override IEnumerable<string> Check(ShippedContent content)
    {
        var kinds = content.Table<List<ProjectileDef>>("ProjectileDefs.JSON");
        var cards = content.Text("AllTheCards2.JSON");
        var skins = content.Table<List<CharacterSkinDefinition>>("CharacterSkins.JSON").Select(skin => skin.friendlyID);
        // Prefab paths are known by their ending, in whichever public field holds them. Except
        // also drops repeats, so a missing id is reported once, however many cards name it.
        return
        [
            .. from kind in kinds
            from field in typeof(ProjectileDef).GetFields()
            let path = field.GetValue(kind) as string
            where path?.EndsWith(".prefab") == true && !content.AssetPaths.Contains(path)
            select $"ProjectileDefs.JSON: {kind.friendlyID} names {path}, which no pack has",
            .. Named(cards, "projectileID")
                .Except(kinds.Select(kind => kind.friendlyID))
                .Select(id => $"AllTheCards2.JSON: no projectile is called {id}"),
            .. Named(cards, "skinPart").Except(skins).Select(id => $"AllTheCards2.JSON: no skin is called {id}"),
        ];
    }

    /// <summary>
    /// Searches the raw text, so the member is found at whatever depth it lies. An empty value
    /// doesn't match, so a card may leave its id blank.
    /// </summary>
    static IEnumerable<string> Named(string table, string member) =>
        System
            .Text.RegularExpressions.Regex.Matches(table, $"\"{member}\": *\"([^\"]+)\"")
            .Select(match => match.Groups[1].Value);
}
