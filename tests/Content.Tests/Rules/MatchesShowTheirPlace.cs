namespace Vaskel.Content.Tests;

/// <summary>The main menu and the lobbies stay plain without a word where a match's picture is missing.</summary>
sealed class MatchesShowTheirPlace : ContentRule
{
    public override IEnumerable<string> Check(ShippedContent content) =>
        Faults<ArenaMatchDefinition>("ArenaMatchDefs.JSON", content)
            .Concat(Faults<PVPMatchDefinition>("PVPMatchDefs1v1.JSON", content));

    static IEnumerable<string> Faults<T>(string file, ShippedContent content)
        where T : MatchDefinition, new() =>
        from match in DataTable.Read<T>(content.Text(file))
        where !match.iconPath.EndsWith(".mat") || !content.AssetPaths.Contains(match.iconPath)
        select $"{file}: {match.friendlyID} shows \"{match.iconPath}\", which is no material";
}
