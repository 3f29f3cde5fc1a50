namespace Vaskel.Content.Tests;

/// <summary>No mission wants more people of one skin than the game makes bodies for: the rest would never appear.</summary>
sealed class CrowdsHaveBodies : ContentRule
{
    public override IEnumerable<string> Check(ShippedContent content)
    {
        BehavioursResolve.LoadRoster(content);
        return ShippedContent.Scenarios.SelectMany(FaultsOf);
    }

    // Whom a wave fails to send, it sends later.
    static IEnumerable<string> FaultsOf(ScenarioData data) =>
        from spawn in data.spawnPoints
        where !data.spawnControllers.Exists(wave => wave.spawnNodeNames.Contains(spawn.markupID))
        group spawn by EnemyManager.Instance.RandomEnemyAsset(spawn.GetEnemyID()) into wearers
        where wearers.Key.StartsWith("SK:", StringComparison.Ordinal)
        where wearers.Count() > CharacterSkinFactory.MostCopies
        select $"{data.scenarioID}: {wearers.Count()} wear {wearers.Key}, and {CharacterSkinFactory.MostCopies} can";
}
