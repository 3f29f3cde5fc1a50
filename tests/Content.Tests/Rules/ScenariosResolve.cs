/*
 * Looks up the names that a scenario uses and yields a fault, headed by the scenario's ID, for
 * each that leads nowhere. FaultsOf first lists the names of the markers, then checks them for
 * duplicates and goes through spawns, waves, messages and overridden behaviours. OfSpawn checks
 * what one spawn refers to, and OfMessage takes a message apart into script actions and checks
 * their words, commands and parameters. Behaviours are left to BehavioursResolve, whose roster is
 * loaded at the start.
 */
using Vaskel.Content.Scenarios;

namespace Vaskel.Content.Tests;

/// <summary>Every deck, preset, path, cover, marker, word, command and text that a scenario names is there.</summary>
sealed class ScenariosResolve : ContentRule
{
    /// <summary>
    /// Each public field of the class has to be a string constant, or reading it here throws.
    /// </summary>
    static readonly string[] GameWords =
    [
        .. typeof(Messager_Constants).GetFields().Select(word => (string)word.GetRawConstantValue()!),
    ];

    // These take a part of the names of cover points.
    static readonly string[] CoverCommands =
    [
        "SPAWN_MOVECOVER",
        "LEVEL_ENABLEONLYCOVER",
        "LEVEL_FINDNEWCOVER",
        "LEVEL_ENABLEFIRSTCOVER",
    ];

    public override IEnumerable<string> Check(ShippedContent content) =>
        ShippedContent.Scenarios.SelectMany(data => FaultsOf(data, content));

    public static IEnumerable<string> FaultsOf(ScenarioData data, ShippedContent content)
    {
        BehavioursResolve.LoadRoster(content);
        // All that a wave or message may name, including the marker of the level itself. Names
        // that occur twice stay in the list, as the first check counts them.
        List<string> markers =
        [
            Scenario.LevelMarker,
            .. data.paths.Select(path => path.pathID),
            .. data
                .paths.SelectMany(path => path.waypointList)
                .Concat<SMk_Base>([
                    .. data.playerMarkups,
                    .. data.spawnPoints,
                    .. data.coverpoints,
                    .. data.interacts,
                    .. data.emptyMarkUps,
                    .. data.spawnControllers,
                ])
                .Select(record => record.markupID),
        ];
        // Except also removes repetitions, so a spawn that several waves miss is reported once. It
        // compares with all markers, not only with spawns.
        IEnumerable<string> faults =
        [
            .. markers
                .CountBy(name => name)
                .Where(name => name.Value > 1)
                .Select(name => $"two markers are called {name.Key}"),
            .. data.spawnPoints.SelectMany(spawn =>
                OfSpawn(spawn, data, content).Select(fault => $"{spawn.markupID}: {fault}")
            ),
            .. data
                .spawnControllers.SelectMany(wave => wave.spawnNodeNames)
                .Except(markers)
                .Select(name => $"a wave has no spawn {name}"),
            .. data.messages.SelectMany(message =>
                OfMessage(message, markers, data, content).Select(fault => $"{message.messageParams}: {fault}")
            ),
            .. (data.scenarioUIData?.aiOverrides ?? []).SelectMany(behaviour =>
                BehavioursResolve.FaultsOf(AIBrain.AsPreset(behaviour), content)
            ),
        ];
        return faults.Select(fault => $"{data.scenarioID}: {fault}");
    }

    static IEnumerable<string> OfSpawn(SMk_Spawn spawn, ScenarioData data, ShippedContent content)
    {
        if (spawn.GetEnemyID() == "")
            yield return $"there is no deck {spawn.spawnDeckID}/{spawn.spawnCardID}";
        var behaviour = AIBrain.BehaviourOf(spawn, spawn.BehaviourFor(spawn.GetEnemyID()))!;
        foreach (var fault in BehavioursResolve.FaultsOf(behaviour, content))
            yield return fault;
        // The setting holds a part of a cover's name. Nothing, the bare prefix, and the prefix
        // with NoCover are let through, since they don't ask for a particular cover.
        foreach (var name in BehavioursResolve.SettingsOf(behaviour)[nameof(AIAction_SeekCover.coverWildcard)])
        {
            if (
                name is not ("" or Script.CoverPrefix)
                && name != $"{Script.CoverPrefix}{Script.NoCover}"
                && !IsCover(name, data)
            )
                yield return $"no cover has \"{name}\" in its name";
        }
        // A path is looked for only if one is named and the spawn doesn't move as ParentTo.
        if (
            spawn is { pathID: not "", moveType: not SMk_Spawn.SMk_MoveType.ParentTo }
            && !data.paths.Exists(path => path.pathID == spawn.pathID)
        )
            yield return $"there is no path {spawn.pathID}";
        // The words in capitals stand in the place of a name. Anything else has to be the whole
        // name of a cover, not a part of it as above.
        if (
            spawn.coverID is not ("" or "NONE" or "AUTOCOVER" or "WILDCARD")
            && !data.coverpoints.Exists(cover => cover.markupID == spawn.coverID)
        )
            yield return $"there is no cover {spawn.coverID}";
        // The screen name may be empty, but the text for the class is always required, as its key
        // has a fixed beginning and so is never empty.
        foreach (
            var key in new[] { spawn.screenName, $"TX_EnemyTag_{spawn.classID}" }.Where(key =>
                key != "" && !content.Texts.ContainsKey(key)
            )
        )
            yield return $"there is no text {key}";
    }

    static IEnumerable<string> OfMessage(
        SMk_Message message,
        List<string> markers,
        ScenarioData data,
        ShippedContent content
    )
    {
        // If both names are the same and missing, Except leaves one fault.
        foreach (var name in new[] { message.fromMarkupName, message.toMarkupName }.Except(markers))
            yield return $"there is no marker {name}";
        foreach (var action in ScriptAction.AllOf(message.messageParams))
        {
            // An action with targets waits for its trigger, so the trigger's parameters are a word
            // that somebody has to say.
            if (action.Targets.Count > 0 && !IsEverSaid(action.Trigger.Parameters, data))
                yield return $"nobody says {action.Trigger.Parameters}";
            // An action without targets is itself the command: DefaultIfEmpty then puts the
            // trigger in their place, and it gets the same checks.
            foreach (var call in action.Targets.DefaultIfEmpty(action.Trigger))
            {
                // Only an instance can tell which commands it has, so the family is added to a new
                // object and asked. A type without a family is reported before anything is
                // created.
                if (
                    Messager.FamilyOf(call.Type) is not { } family
                    || ((MessagerAction)new SceneObject().Add(family)).CommandNamed(call.Command) == null
                )
                    yield return $"there is no command {call.Type}_{call.Command}";
                // Here the parameters are part of a cover's name, while for CHAT they are the key
                // of a text.
                if (CoverCommands.Contains($"{call.Type}_{call.Command}") && !IsCover(call.Parameters, data))
                    yield return $"no cover has \"{call.Parameters}\" in its name";
                if (call.Type == "CHAT" && !content.Texts.ContainsKey(call.Parameters))
                    yield return $"there is no text {call.Parameters}";
            }
        }
    }

    /// <summary>
    /// The part may stand anywhere in the name, and its case matters.
    /// </summary>
    static bool IsCover(string partOfName, ScenarioData data) =>
        data.coverpoints.Exists(cover => cover.markupID.Contains(partOfName));

    // By the game, perhaps with a number after it; by the scenario itself; or by a timeline, which may say anything.
    static bool IsEverSaid(string word, ScenarioData data) =>
        GameWords.Any(known =>
            word == known || (known.EndsWith('@') && word.StartsWith(known, StringComparison.Ordinal))
        )
        || data.messages.Exists(message => message.messageParams.Contains($"SENDMESSAGE:{word}"))
        || data.interacts.Count > 0;
}
