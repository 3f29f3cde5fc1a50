/*
 * Checks the screen after a mission: whether the counted total equals the money that the profile
 * has gained, and whether both figures stand fully in the picture. Each test ends a mission by a
 * kill or a timeout and waits for the screen before it reads Elements.
 */
using static Vaskel.Tests.WholeGame;
using MenuModes = MenuController.MenuModes;

namespace Vaskel.Tests.Hud;

public class ResultsTests
{
    const float SecondsToCount = 6;

    static UIElementCollection_MissionComplete Elements =>
        Find.AllActive<MenuMode_ElementCollection_MissionComplete>().Single().elements;

    [Fact]
    public void The_total_counts_up_to_what_the_profile_gained_after_a_loss_a_first_win_and_a_replay()
    {
        using var game = InFirstMission();
        foreach (var wins in (bool[])[false, true, true])
        {
            // Read anew in each round, so that the total is compared with the gain of this mission
            // alone and not of those before.
            var cash = ProfileManager.Instance.Cash;
            if (wins)
            {
                game.RaiseScope();
                game.ShootInTheHead("collector");
            }
            else
            {
                Mission.OnMissionTimeout();
            }
            game.WaitFor(MenuModes.missionComplete);
            Assert.Equal("0", Elements.uiTextBlockTotalCash.Text);
            game.Wait(SecondsToCount);

            Assert.Equal($"{ProfileManager.Instance.Cash - cash}", Elements.uiTextBlockTotalCash.Text);
            AssertInPicture(Elements.spawnViewer);
            AssertInPicture(Elements.spawnViewer2);
            game.Press("Restart");
            game.WaitForControl();
        }
    }

    [Fact]
    public void Nobody_is_cut_off_by_the_edge_of_a_narrow_picture()
    {
        using var game = InFirstMission(static _ => Screen.SetSize(1024, 768));

        Mission.OnMissionTimeout();
        game.WaitFor(MenuModes.missionComplete);
        game.Wait(1);

        AssertInPicture(Elements.spawnViewer);
        AssertInPicture(Elements.spawnViewer2);
    }

    /// <summary>One figure, with its head in the left half, where the panel isn't.</summary>
    static void AssertInPicture(SpawnViewer viewer)
    {
        // Picks the camera that draws the figures' layer and no other: the mask must be exactly
        // that one bit.
        var camera = Camera.AllEnabled.ToArray().Single(static found => found.CullingMask == 1 << MenuLayers.Character);
        var place = viewer.Brain()!.Transform.Position;
        // Two points estimated from where the figure stands: the head at 1.65 and a shoulder at
        // 1.4, 0.3 to the side. In the viewport 0 to 1 spans the picture, so a head below 0.5 is
        // in the left half.
        var (head, shoulder) = (
            camera.WorldToViewport(place + new Vector3(0, 1.65f, 0)),
            camera.WorldToViewport(place + new Vector3(-0.3f, 1.4f, 0))
        );
        Assert.Equal(1, viewer.objectRoot!.Transform.ChildCount);
        Assert.InRange(head.X, 0.05f, 0.5f);
        Assert.InRange(head.Y, 0.4f, 0.85f);
        Assert.InRange(shoulder.X, 0, 1);
    }
}
