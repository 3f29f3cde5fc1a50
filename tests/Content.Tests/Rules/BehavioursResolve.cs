/*
 * Follows enemy decks, definitions and behaviour presets through the game's own parsers and
 * reports names that lead nowhere. Check first fills the game's managers through LoadRoster, then
 * puts each preset and definition through FaultsOf, which listens to the log while SettingsOf
 * decodes the behaviour text. Deck cards are compared with the definitions and the card table.
 * LoadRoster, FaultsOf and SettingsOf are public, so that other code can use them, but decoding
 * relies on the presets that LoadRoster has set.
 */
namespace Vaskel.Content.Tests;

/// <summary>Every deck leads to a definition, and that to a body, to actions that exist, and to a controller.</summary>
sealed class BehavioursResolve : ContentRule
{
    public override IEnumerable<string> Check(ShippedContent content)
    {
        // Comes first: the decoding further down asks the managers, not the tables.
        var definitions = LoadRoster(content);
        var skins = content
            .Table<List<CardDefinition>>("CharacterSkins.JSON")
            .Select(skin => skin.friendlyID)
            .ToHashSet();
        // Kept as raw text: a weapon counts as existing if its id stands anywhere in it in quotes.
        // The quotes keep an id from matching a part of a longer one.
        var weapons = content.Text("AllTheCards2.JSON");
        var cards = content
            .Table<List<EnemyDeckSet>>("EnemyDecks.JSON")
            .SelectMany(set => EnemyManager.TokenizeEnemyDeck(set.decks, "enemy", 0).Values.SelectMany(lines => lines))
            .Select(line => new EnemyCard(line));
        return
        [
            .. from preset in content.Table<List<AIBehaviourData>>("AIBehaviour.JSON")
            from fault in FaultsOf(AIBrain.presetPrefix + preset.aiKey, content)
            select $"The preset {preset.aiKey}: {fault}",
            .. from definition in definitions
            from fault in FaultsOf(AIBrain.AsPreset(definition.aiString), content)
                .Concat(definition.baseAssetInfo.Where(asset => !Exists(asset)).Select(asset => $"there is no {asset}"))
            select $"The definition {definition.friendlyID}: {fault}",
            .. from card in cards
            where
                !definitions.Exists(definition => definition.friendlyID == card.name)
                || card.weaponIDs.Exists(id => !weapons.Contains($"\"{id}\""))
            select $"The card {card.definitionString} names an enemy or a weapon that doesn't exist",
        ];

        // An asset is \"kind:name\" with exactly one colon; other shapes count as missing.
        // \"PF:x\" must be an asset path, while the name of any other kind is a list of skins:
        // \"SK:a+b\" needs both a and b.
        bool Exists(string asset) =>
            asset.Split(':') is [var kind, var name]
            && (kind == "PF" ? content.AssetPaths.Contains(name) : name.Split('+').All(skins.Contains));
    }

    /// <summary>Gives the game's managers the shipped presets, definitions and decks. Answers the definitions.</summary>
    public static List<EnemyDefinition> LoadRoster(ShippedContent content)
    {
        var definitions = content.Table<List<EnemyDefinition>>("EnemyDefsNew.JSON");
        // The managers are shared and keep this after the call, so a later call replaces what an
        // earlier one has set.
        AIBrainManager.Instance.SetPresets(content.Table<List<AIBehaviourData>>("AIBehaviour.JSON"));
        EnemyManager.Instance.SetDefinitions(definitions);
        EnemyManager.Instance.SetDeckSets(content.Table<List<EnemyDeckSet>>("EnemyDecks.JSON"));
        return definitions;
    }

    /// <summary>What the game would log about a behaviour string, and the controllers that it names in vain.</summary>
    public static List<string> FaultsOf(string behaviour, ShippedContent content)
    {
        // Must be open before the decoding, as the log is where the game tells of actions it
        // doesn't know.
        using var log = new HeardLog(LogKind.Warning);
        // The lookup is built in full here, so the warnings have been heard by the time the log is
        // read.
        var settings = SettingsOf(behaviour);
        var controllers = content
            .All<AnimResourceHolder>()
            .SelectMany(found => found.Component.animControllerData)
            .Select(entry => entry.key);
        // A member that no action sets gives an empty group, and so no fault. Controller names are
        // compared without regard to case; for a status the game's own search decides.
        return
        [
            .. log,
            .. settings[nameof(AIAction_SetBrainProperties.animSet)]
                .Except(controllers, StringComparer.OrdinalIgnoreCase)
                .Select(name => $"there is no controller {name}"),
            .. settings[nameof(AIAction_SetBrainProperties.status)]
                .Where(name => AIBrainStatus.StatusNamed(name) == null)
                .Select(name => $"there is no status {name}"),
        ];
    }

    /// <summary>The texts to which a behaviour string sets the members of its actions, by the members' names.</summary>
    public static ILookup<string, string> SettingsOf(string behaviour)
    {
        // The list begins with the behaviour itself and is passed by reference, so the decoder can
        // change or replace it.
        List<string> candidates = [behaviour];
        AIBrainManager.Instance.DecodeAIStrings(ref candidates, behaviour);
        // A lookup rather than a dictionary, since several actions may set a member of the same
        // name. A value that is no string is kept as an empty text.
        return candidates
            .SelectMany(AIBrainManager.BuildActionParametersCache)
            .SelectMany(term => term.actionParameters)
            .ToLookup(parameter => parameter.member.Name, parameter => parameter.fieldValue as string ?? "");
    }
}
