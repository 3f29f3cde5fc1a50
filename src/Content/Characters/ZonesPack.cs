namespace Vaskel.Content.Characters;

/// <summary>The names of the tags on the triangles of bodies, one for each number.</summary>
sealed class ZonesPack() : Pack("zones")
{
    public override void Fill(PackWriter pack) => pack.AddResourceText("DRCSTagsTXT", string.Join('\n', ZoneNames()));

    static IEnumerable<string> ZoneNames()
    {
        for (var tag = 0; tag <= (int)(Zone.Explosive | Zone.Leg); tag++)
        {
            var names = ((Zone)tag).ToString();
            yield return int.TryParse(names, out _) ? "" : names;
        }
    }
}
