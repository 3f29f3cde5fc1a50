/*
 * Checks the life of portraits in ProfileIconManager: how long cached pictures stay alive while
 * icons show them, and that taking new ones leaves nothing behind in the scene.
 */
namespace Vaskel.Tests.Server;

public class PortraitTests
{
    [Fact]
    public void However_long_a_list_is_all_its_portraits_stay_and_later_ones_replace_those_that_nobody_sees()
    {
        using var engine = new Engine();
        var pictures = Enumerable.Range(0, 70).Select(static _ => new Texture2D(1, 1)).ToList();
        var list = new SceneObject("List");

        foreach (var (codex, picture) in pictures.Index())
        {
            ProfileIconManager.Instance.AddToCache(codex, picture);
            var icon = new SceneObject("Icon").Add<XUIProfileIcon>();
            icon.Transform.SetParent(list.Transform, keepWorldPose: false);
            icon.Show(codex, useCache: true);
            engine.Step();
        }
        Assert.All(pictures, static picture => Assert.True(picture.Alive()));

        list.Destroy();
        engine.Step();
        ProfileIconManager.Instance.AddToCache(100, new Texture2D(1, 1));
        engine.Step();
        // The 70 pictures outlived the cache's limit while icons showed them. With the list gone
        // it shrinks to 50: the new picture for codex 100 and 49 of the old ones.
        Assert.Equal(49, pictures.Count(static picture => picture.Alive()));
    }

    [Fact]
    public void Portraits_are_taken_one_after_another_and_leave_the_studio_empty()
    {
        using var game = WholeGame.InFirstMission();
        var icons = ProfileIconManager.Instance;
        long[] codices = [ProfileIconManager.BuildCodex(ProfileManager.Instance.FindCard("miscEquipStoryGear")), 0];

        Array.ForEach(codices, icons.AddRequest);
        game.WaitUntil(() => Array.TrueForAll(codices, codex => icons.GetProfileIcon(codex) != null));
        game.Wait(0.1f);

        var overlays = MenuController.GetSceneRootNode(UIElementContainer.SceneName);
        var place = Helper.FindInChildren(overlays, "CharacterContent")!;
        // Inactive renderers are counted too, so a model that was merely hidden would fail the
        // test; the short wait above leaves time for clearing up.
        Assert.Empty(place.GetAllBelow<Renderer>(includeInactive: true));
        Assert.False(place.Transform.Parent!.SceneObject.Active);
    }
}
