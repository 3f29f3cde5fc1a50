using Vaskel.Content.Characters;

namespace Vaskel.Content;

/// <summary>Writes what the game loads by name before any package is there.</summary>
public static class ResourceFile
{
    public static void Save()
    {
        var resources = new BundleWriter();
        resources.AddText("DRCSTagsTXT", string.Join('\n', ZoneNames()));
        resources.Save(Resources.BundleFile);
    }

    /// <summary>The names of the tags that triangles of bodies carry, one for each number.</summary>
    static IEnumerable<string> ZoneNames()
    {
        for (var tag = 0; tag <= (int)(Zone.Armoured | Zone.Leg); tag++)
        {
            var names = ((Zone)tag).ToString();
            yield return int.TryParse(names, out _) ? "" : names;
        }
    }
}
