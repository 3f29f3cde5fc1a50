namespace Vaskel.Tests.Server;

public class PortraitTests
{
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
        Assert.Empty(place.GetAllBelow<Renderer>(includeInactive: true));
        Assert.False(place.Transform.Parent!.SceneObject.Active);
    }
}
