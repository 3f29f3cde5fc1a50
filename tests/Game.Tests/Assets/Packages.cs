using Vaskel.Content;

namespace Vaskel.Tests.Assets;

/// <summary>Packages on this machine, made and bound as in the game.</summary>
static class Packages
{
    public static string Platform => AssetManager.ResolveContentPlatform();

    /// <summary>Writes a package to where downloaded ones are.</summary>
    public static void Install(this PackWriter pack) =>
        pack.Save(AssetManager.PackageBundlePathRoot(isRemote: true), Platform);

    public static AssetManager.ContentUpdateResult Bind(params string[] packages)
    {
        var result = AssetManager.ContentUpdateResult.none;
        var manager = AssetManager.Instance;
        manager.StartCoroutine(manager.BindContent(null, packages, Platform, local: false, r => result = r));
        return result;
    }

    public static SceneObject Template(string name) => new(name, Engine.Current.Scenes.Templates);
}
