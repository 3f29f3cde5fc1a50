using Vaskel.Content.Scenarios;

namespace Vaskel.Tests;

sealed partial class WholeGame
{
    /// <summary>A new player at the beginning of any mission, with a weapon that has the damage and the magazine which it recommends.</summary>
    /// <param name="equip">Gives the engine more than a test needs, such as a window.</param>
    /// <param name="followsAdvice">If false, his weapon only has what the mission requires.</param>
    /// <param name="weapon">Instead of the one that a player has by then.</param>
    public static WholeGame In(
        CampaignMission mission,
        Action<Engine>? equip = null,
        bool followsAdvice = true,
        string? weapon = null
    )
    {
        var game = new WholeGame();
        var shortCut = new ShortCut(mission, $"{Folders.Persistent}/Served", weapon);
        shortCut.Write(game.served);
        game.served = $"{Folders.Persistent}/Served";
        game.ChooseLanguage();
        game.Start(equip);
        game.Guarded(() =>
        {
            game.WaitUntil(() => GameSessionController.Instance?.ActiveSession != null);
            WeaponManager.Instance.SetEquippedWeaponOverride(shortCut.Weapon);
            game.WaitUntil(() => CurrentScreen == MenuController.MenuModes.inGame && Player?.GetWeapon() != null);
            var stats = Weapon.GetWeaponStats()!;
            var spec = followsAdvice ? Mission.RecommendedWeaponSpec : Mission.MinimumWeaponSpec;
            var gain = MathF.Max(1, (spec?.GetStat(WeaponManager.WeaponStatID.Damage) ?? 0) / stats.shotDamage);
            (stats.shotDamage, stats.damagePerBlast) = (stats.shotDamage * gain, stats.damagePerBlast * gain);
            var rounds = spec?.GetStat(WeaponManager.WeaponStatID.Mag) ?? 0;
            stats.clipCapacity = Math.Max(stats.clipCapacity, (int)MathF.Round(rounds));
            game.WaitUntil(() => Mission.missionTimer > 0);
            MenuMode_InGame.Current!.ThermalButton.Setup(stats.maxThermalTime); // the game asks the rifle that he has equipped
        });
        return game;
    }

    /// <summary>A new player in the first mission, with its objectives, but with another scenario in its level.</summary>
    public static WholeGame Playing(Scenario scenario) => Playing(scenario.ToData());

    public static WholeGame Playing(ScenarioData scenario)
    {
        var game = Started();
        game.Guarded(() =>
        {
            game.WaitUntil(() => GameSessionController.Instance?.ActiveSession != null);
            GameSessionController.Instance!.CacheScenarioData("RegionSHP/sc_sr1.json", scenario);
            game.WaitForControl();
        });
        return game;
    }

    /// <summary>A new player on a server with a changed table.</summary>
    public static WholeGame StartedWith(string table, string before, string after)
    {
        var game = new WholeGame();
        game.ChangeTable(table, before, after);
        game.ChooseLanguage();
        game.Start();
        return game;
    }

    /// <summary>Has the next server serve a table with one text in place of another, wherever that stands in it.</summary>
    public void ChangeTable(string name, string before, string after)
    {
        var file = OwnTable(name);
        var text = File.ReadAllText(file);
        if (!text.Contains(before))
            throw Failure($"{name} has no {before}");
        File.WriteAllText(file, text.Replace(before, after));
    }

    /// <summary>The path of a table that only this game's server serves.</summary>
    string OwnTable(string name)
    {
        var folder = $"{Folders.Persistent}/Served";
        if (served != folder)
            ShortCut.Copy(served, folder);
        served = folder;
        return $"{served}/files/{name}";
    }

    /// <summary>Gives commands as a scenario's script would, to the character or the place of a marker.</summary>
    public static void Order(string marker, params string[] commands)
    {
        var place = MarkUpManager.Instance!.FindMarkupByName(marker)!.SceneObject;
        var script = place.GetOrAdd<Messager>();
        foreach (var command in commands)
        {
            script.SetTriggerMessage($"ON:{command}->{command}", place);
            script.MessageSend(ScriptCall.Read($"ON:{command}").Parameters);
        }
    }
}
