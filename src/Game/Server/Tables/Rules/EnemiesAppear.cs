/*
 * Compares the definitions of enemies with the behaviours and skins they name, and the decks with
 * the enemies they call. The sets of known names are built first, then three queries fill one
 * list. That list is complete when Check returns, so a table that can't be read throws from the
 * call itself and not during enumeration.
 */
using System.Text.RegularExpressions;

/// <summary>
/// Whomever a scenario calls has a definition, a body and a behaviour. Otherwise nobody comes, or he can't be hit, and the
/// mission can't be won.
/// </summary>
sealed partial class EnemiesAppear : TableRule
{
    const string Definitions = "EnemyDefsNew.JSON";
    const string Decks = "EnemyDecks.JSON";

    /// <summary>
    /// The group takes the word characters after the prefix, and a text may hold several such
    /// names.
    /// </summary>
    [GeneratedRegex($@"{AIBrain.presetPrefix}(\w+)")]
    private static partial Regex Preset { get; }

    public override IEnumerable<TableFault> Check(TableContents tables)
    {
        var enemies = tables.Served.Rows<EnemyDefinition>(Definitions);
        // The names sought in this set are put in lower case first, so an aiKey must be in lower
        // case to be found.
        var presets = tables
            .Served.Rows<AIBehaviourData>("AIBehaviour.JSON")
            .Select(static row => row.aiKey)
            .ToHashSet();
        var skins = tables
            .Served.Rows<CardDefinition>("CharacterSkins.JSON")
            .Select(static row => row.friendlyID)
            .ToHashSet();
        // The body "SK:a+b" asks for the two skins "a" and "b". The line "enemy:grunt|3" is cut
        // into "enemy", "grunt" and "3", and the second piece is the name; the test for "enemy:"
        // ensures that there is one.
        return
        [
            .. from enemy in enemies
            from Match named in Preset.Matches(AIBrain.AsPreset(enemy.aiString))
            let preset = named.Groups[1].Value.ToLowerInvariant()
            where !presets.Contains(preset)
            select Odd($"{Definitions}: {enemy.friendlyID}: there is no behaviour \"{preset}\""),
            .. from enemy in enemies
            from body in enemy.baseAssetInfo
            where body.StartsWith("SK:", StringComparison.Ordinal)
            from skin in body[3..].Split('+')
            where !skins.Contains(skin)
            select Odd($"{Definitions}: {enemy.friendlyID}: there is no skin \"{skin}\""),
            .. from set in tables.Served.Rows<EnemyDeckSet>(Decks)
            from line in set.decks
            where line.StartsWith("enemy:", StringComparison.Ordinal)
            let name = line.Split(':', '|')[1]
            where !enemies.Exists(enemy => enemy.friendlyID == name)
            select Odd($"{Decks}: {set.deckSetID}: there is no enemy \"{name}\""),
        ];
    }
}
