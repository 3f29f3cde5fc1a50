using static WeaponManager;

namespace Vaskel.Content.Tests;

/// <summary>Each level of a part changes the figure that the armoury shows for it. Else it would cost cash for nothing.</summary>
sealed class LevelsAreFelt : ContentRule
{
    public override IEnumerable<string> Check(ShippedContent content)
    {
        var parts = content
            .Table<AllTheCards>("AllTheCards2.JSON")
            .wpartCardDefinitions.ToDictionary(static part => part.friendlyID);
        foreach (var part in parts.Values.Where(static part => part.levelUpID != ""))
        {
            var (next, stat) = (parts[part.levelUpID], part.GetStatID());
            var step = MathF.Abs(next.GetStat(stat) - part.GetStat(stat)) / (next.level - part.level);
            if (stat != WeaponStatID.Mag && step < LeastShown(stat)) // a magazine also saves time with each level
                yield return $"{part.friendlyID} has levels between which {stat} seems the same";
        }
    }

    static float LeastShown(WeaponStatID stat) =>
        stat switch
        {
            WeaponStatID.Accuracy or WeaponStatID.Recoil => 0.001f,
            WeaponStatID.Range or WeaponStatID.Torch => 1,
            _ => 0.1f,
        };
}
