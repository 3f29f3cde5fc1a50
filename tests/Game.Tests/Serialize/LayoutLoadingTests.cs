/*
 * Tests the loading of layouts and skins inside a whole running game, and that everything loaded
 * goes again with its loader. Load gives a loader its layout and skin, starts it and returns at
 * once. The tests then run the game until a callback has fired, destroy the loader and look for
 * skins, references or children left behind.
 */
using System.Collections;
using Ulvar;

namespace Vaskel.Tests.Serialize;

public class LayoutLoadingTests
{
    [Fact]
    public void Two_layouts_load_at_once_and_the_last_to_close_takes_their_skins_along()
    {
        using var game = WholeGame.InMainMenu();
        var layouts = new List<SceneObject>();
        // Both loads start before the game is next run, so they overlap and share the skins
        // between them.
        var loaders = Array.ConvertAll(
            ["Offer", "OfferStarter"],
            id => Load(id, "Starter", layouts.Add, () => Assert.Fail(id))
        );
        game.WaitUntil(() => layouts.Count == 2);
        layouts.ForEach(layout => layout.Active = true);

        Assert.Equal(
            [typeof(OfferControllerGeneric), typeof(OfferControllerStarter)],
            loaders.Select(loader => loader.GetBelow<OfferController>()!.GetType())
        );
        Assert.NotNull(UIManager.GetSkin("Starter")!.GetStyle("Backdrop")!.Texture); // from the skin that it derives from
        loaders[0].DestroyNow();
        Assert.NotNull(UIManager.GetSkin("Armoury"));
        loaders[1].DestroyNow();
        // The first loader's end had to leave Armoury, since the second still used it. The ??
        // gives null only if both skins are gone.
        Assert.Null(UIManager.GetSkin("Starter") ?? UIManager.GetSkin("Armoury"));
    }

    [Fact]
    public void A_layout_gets_the_assets_that_it_names_and_gives_them_back_with_its_loader()
    {
        const string path = "Assets/Content/Cards/perkLucky.mat";
        using var game = WholeGame.InMainMenu();
        var loader = new SceneObject("Loader").Add<SceneDeserializer>();
        // The document itself stands where an id belongs, because Literally passes the id on as
        // text. Three dollar signs make only triple braces a placeholder, so the braces of the
        // JSON can stay as they are.
        loader.LayoutID = $$$"""{"g":[{"c":[{"t":"UIImage","p":{"imageMaterial":"{{{path}}}"}}]}]}""";
        SceneObject? built = null;

        loader.Deserialize(new Literally()).Done(layout => built = layout);
        game.WaitUntil(() => built != null, seconds: 5);

        var asset = AssetManager.FindAsset(path)!;
        Assert.Same(Assert.IsType<Material>(asset.Asset), built!.Get<UIImage>()!.ImageMaterial);
        loader.SceneObject.DestroyNow();
        Assert.Equal(0, asset.AssetRefCount);
    }

    [Theory]
    [InlineData("../Offer", "Armoury", "is no name for a file")]
    [InlineData("Offer", @"C:\Armoury", "is no name for a file")]
    [InlineData("Offer", "Unknown", "Unknown.json")]
    public void A_load_that_fails_leaves_nothing_behind(string layout, string skin, string logged)
    {
        using var game = WholeGame.InMainMenu();
        game.Tolerate(logged, "Server Error");
        var failed = false;

        var loader = Load(layout, skin, _ => Assert.Fail("It was built"), () => failed = true);
        game.WaitUntil(() => failed, seconds: 5);

        // The wait ends only through the failure callback, and no half-built layout may then hang
        // below the loader.
        Assert.Equal(0, loader.Transform.ChildCount);
    }

    [Fact]
    public void Skins_that_derive_from_each_other_are_each_held_once()
    {
        using var game = WholeGame.InMainMenu();
        game.Tolerate("derives from itself");
        UISkin[] skins = [new("Hen") { derivedFrom = "Egg" }, new("Egg") { derivedFrom = "Hen" }];
        Array.ForEach(skins, UIManager.RegisterSkin);
        SceneObject? built = null;

        var loader = Load("OfferBanner", "Hen", layout => built = layout, () => Assert.Fail("It was refused"));
        game.WaitUntil(() => built != null, seconds: 5);
        built!.Active = true;
        loader.DestroyNow();

        // Registering gave each skin one hold, which one release must end. If the circle from Hen
        // to Egg and back made the load keep an extra hold, a skin would still be found below.
        Array.ForEach(skins, UIManager.ReleaseSkin);
        Assert.Null(UIManager.GetSkin("Hen") ?? UIManager.GetSkin("Egg"));
    }

    static SceneObject Load(string layout, string skin, Action<SceneObject> built, Action failed)
    {
        var loader = new SceneObject("Loader").Add<SceneDeserializer>();
        (loader.LayoutID, loader.OverrideSkin) = (layout, skin);
        // Success hands over the layout, while the failure's argument is dropped. Both callbacks
        // are attached here, as the caller gets only the loader's object.
        loader.Deserialize(new XSceneDeserializer()).Done(built, _ => failed());
        return loader.SceneObject;
    }

    /// <summary>Takes a layout's id for its text.</summary>
    sealed class Literally : ISceneDeserializer
    {
        public IEnumerator LoadLoayout(string layout, Promise<string> promise)
        {
            // As an iterator, this body runs only once somebody enumerates it, and it then
            // resolves the promise in its first step.
            promise.Resolve(layout);
            yield break;
        }

        public IEnumerator LoadSkin(UIRoot? root, Promise promise) => new XSceneDeserializer().LoadSkin(root, promise);
    }
}
