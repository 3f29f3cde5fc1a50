using Vaskel.Content;

namespace Vaskel.Tests;

/// <summary>The game's content as it ships, brought up to date once a run. It is the client's own, so all builds share the work.</summary>
static class BuiltContent
{
    static readonly Lazy<ContentBuild> build = new(() =>
    {
        var build = new ContentBuild(ClientData, Pack.All);
        return build.Run().Failed is [_, ..] failed
            ? throw new InvalidOperationException($"These packs could not be made: {string.Join(", ", failed)}")
            : build;
    });

    /// <summary>For <see cref="Folders.Data"/>.</summary>
    public static string Data => build.Value.Data;

    public static IReadOnlyList<BuiltPack> Packs => build.Value.Built;

    /// <summary>The folder that holds the whole project.</summary>
    public static string Root
    {
        get
        {
            var root = new DirectoryInfo(AppContext.BaseDirectory);
            while (!File.Exists($"{root.FullName}/Vaskel.slnx"))
                root = root.Parent!;
            return root.FullName.Replace('\\', '/');
        }
    }

    static string ClientData
    {
        get
        {
            var output = new DirectoryInfo(AppContext.BaseDirectory);
            return $"{Root}/src/Client/bin/{output.Parent!.Name}/{output.Name}/Data";
        }
    }
}
