using Vaskel.Content.Characters;
using Vaskel.Content.Sounds;

namespace Vaskel.Content;

/// <summary>The package that comes with the program. It is written again when anything has changed that shapes it.</summary>
public static class GameContent
{
    public const string Package = "base";
    public const string Sounds = "Sounds/Sounds";
    public const string FiringRange = "Levels/FiringRange";

    static string Folder => $"{Folders.Packages}/{AssetManager.ResolveContentPlatform()}/{Package}";

    static string StampFile => $"{Folder}/built-from.txt";

    /// <summary>What shapes the packages: the builders, and the types whose values they store.</summary>
    static string Stamp =>
        string.Join(
            '\n',
            new[] { typeof(GameContent), typeof(AssetManager), typeof(Engine) }.Select(type =>
                $"{type.Module.Name} {type.Module.ModuleVersionId}"
            )
        );

    /// <summary>Builds the content unless it is there. It runs an engine of its own, so none may be running.</summary>
    public static void Refresh()
    {
        if (File.Exists(StampFile) && File.ReadAllText(StampFile) == Stamp)
            return;
        Log.Info("[CONTENT] Building the game's content, which takes some seconds");
        var sounds = Task.Run(SoundCatalogue.Build);
        using var engine = new Engine();
        var resources = new BundleWriter();
        resources.AddText("DRCSTagsTXT", string.Join('\n', ZoneNames()));
        resources.Save(Resources.BundleFile);

        var package = new PackWriter(Package);
        package.AddScene("range.bundle", FiringRange, Content.FiringRange.Make());
        package.Add("sounds.bundle", Sounds, sounds.Result);
        package.Save(Folders.Packages, AssetManager.ResolveContentPlatform(), downloaded: false);
        SafeFile.Write(StampFile, System.Text.Encoding.ASCII.GetBytes(Stamp));
    }

    /// <summary>The names of the tags that triangles carry, a line for each number.</summary>
    static IEnumerable<string> ZoneNames()
    {
        for (var tag = 0; tag <= (int)(Zone.Armoured | Zone.Leg); tag++)
        {
            var names = ((Zone)tag).ToString();
            yield return int.TryParse(names, out _) ? "" : names;
        }
    }
}
