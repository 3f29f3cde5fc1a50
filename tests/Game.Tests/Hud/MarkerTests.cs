/*
 * Checks the signs that hang on people in the world: the tag and health bar over an enemy, the
 * words at a hit, and the sign for a missed shot. Facing sets up a scene with a single figure,
 * whose marker can then be read through Marker, while the first mission is used where markers are
 * counted. Places are compared in screen pixels. The two PlaceOf methods project interface
 * elements with the menu's camera and points in the world with the player's, so that both can be
 * subtracted from each other.
 */
using Vaskel.Content;
using Vaskel.Content.Scenarios;
using static Vaskel.Content.Scenarios.Script;
using static Vaskel.Tests.WholeGame;

namespace Vaskel.Tests.Hud;

public class MarkerTests
{
    /// <summary>
    /// Throws unless exactly one marker is active, so it suits the scenes made by Facing.
    /// </summary>
    static EnemyHUD Marker => Find.AllActive<EnemyHUD>().Single();

    static Vector2 Seen => PlaceOf(Marker.uiGridParent);

    static float Opacity => Marker.uiGridTagged.SceneObject.GetBelow<UIImage>()!.VertexColour.A;

    [Fact]
    public void The_scope_tags_a_target_in_red_and_his_marker_stays_on_the_screen_on_his_side()
    {
        using var game = Facing(Target("collector", "Collector"));
        var head = HeadOf(Person("collector")!);
        game.AimAt(() => head);
        // Aims at him for as long as the scope is given below to tag him, so that the missing tag
        // isn't just a matter of time.
        game.Wait(5);
        Assert.False(Marker.uiGridTagged.GetIsVisibleInHierarchy()); // not from the hip

        game.RaiseScope();
        game.AimAt(() => head);
        game.WaitUntil(Marker.uiGridTagged.GetIsVisibleInHierarchy, seconds: 5);

        Assert.All(
            Marker.uiGridTagged.SceneObject.GetAllBelow<UIImage>(),
            part => Assert.Equal(EnemyHUD.TagColorFromTagType(MissionCriteria.tagType.primary), part.TintColour)
        );
        var above = Seen - PlaceOf(head);
        Assert.InRange(above.X, -4, 4);
        Assert.InRange(above.Y, 10, 60);
        Assert.Equal(0, Marker.uiGridTagged.Angle);
        Assert.Equal(1, Opacity);
        Assert.InRange((PlaceOf(Marker.uiBorderScreenName) - PlaceOf(head)).Y, 60, 110);
        // Aiming 30 to one side of him moves him out of the picture on the other. With +30 the
        // marker sits at the left edge, share 0, and with -30 at 0.9 of the width.
        foreach (var (turn, share) in (ReadOnlySpan<(float, float)>)[(30, 0), (-30, 0.9f)]) // short of the zoom slider
        {
            game.AimAt(() => head + new Vector3(turn, 0, 0));
            Assert.InRange(Seen.X, 1, Screen.Width - 1);
            Assert.Equal(1, Opacity);
            Assert.Equal(share, Seen.X / Screen.Width, 0.03f);
            Assert.Equal(MathF.Sign(turn) * 90, Marker.uiGridTagged.Angle, 10f); // points at him
        }
        // Pixels to a metre at his distance. Dividing the marker's height above the head by it
        // gives metres: 40 pixels at 20 to the metre is 2 metres up, where the marker hangs.
        var metre = (PlaceOf(head + Vector3.UnitY) - PlaceOf(head)).Y;
        game.AimAt(() => head + Vector3.UnitY * above.Y / metre);
        Assert.InRange(Opacity, 0.2f, 0.6f); // something else may hang where it is
        game.AimAt(() => head + new Vector3(30, -20, 0));
        Assert.InRange(Seen.Y / Screen.Height, 0.7f, 0.85f); // below the objective
    }

    [Fact]
    public void A_wound_shows_the_health_that_is_left_and_a_kill_is_named_where_it_struck_and_both_go_again()
    {
        using var game = Facing(Guard("guard", "Private"));
        var guard = Person("guard")!;
        game.RaiseScope();
        Assert.False(Marker.uiGridHealth.GetIsVisibleInHierarchy());

        guard.SetHealth(guard.MaxHealth() / 2);
        game.Wait(1);
        Assert.True(Marker.uiGridHealth.GetIsVisibleInHierarchy());
        Assert.Equal(0.5f, Marker.uiImageHealthFill.FillAmount, 0.02f);
        guard.SetHealth(guard.MaxHealth()); // a script heals him
        game.Wait(1);
        Assert.Equal(1, Marker.uiImageHealthFill.FillAmount, 0.02f);
        // With the second above, about 4 seconds have passed since the last change of health,
        // after which the bar must be gone. The next wound has to bring it back.
        game.Wait(3);
        Assert.False(Marker.uiGridHealth.GetIsVisibleInHierarchy());
        guard.SetHealth(guard.MaxHealth() * 0.8f);
        game.Wait(0.5f);
        Assert.True(Marker.uiGridHealth.GetIsVisibleInHierarchy());
        game.Wait(4);
        Assert.False(Marker.uiGridHealth.GetIsVisibleInHierarchy());

        var chest = HeadOf(guard) - new Vector3(0, 0.45f, 0);
        game.AimAt(() => chest);
        game.Fire();
        game.WaitUntil(guard.IsDead, seconds: 1);
        Assert.Equal("Ulvar/Player", guard.skinInstance!.Materials[0].Shader!.Name); // without an outline
        game.WaitForText("shot");
        game.Wait(0.1f);
        var words = Find.AllActive<EnemyHUDHitInfo>().Single().uiTextBlockScreenName[0];
        Assert.Matches("^(Body|Arm) shot$", words.Text); // his arm may be in the way
        var besideHim = chest + PlayerController.GetMainCamera()!.Transform.Right * 0.5f;
        // The middle of the words less half their width is their left edge. It must begin at most
        // 60 pixels to the right of a point half a metre beside the hit.
        Assert.InRange(PlaceOf(words).X - words.RenderSize.Width / 2 - PlaceOf(besideHim).X, 0, 60);
        Assert.InRange(PlaceOf(words).Y - PlaceOf(chest).Y, -60, 60);
        var height = words.RenderSize.Height;
        game.Wait(2);
        Assert.Empty(Find.AllActive<EnemyHUDHitInfo>());

        // Two hits at the very same point, whose words would cover each other unless the second is
        // moved aside. They are head shots, to be written about one and a half times as high as
        // the body shot.
        for (var struck = 0; struck < 2; struck++)
            GameHUDManager.Instance.AttachEnemyHUDHitInfoNormal(
                new HitInfo { hitPoint = chest, collisionTag = (int)CollisionTagID.Head }
            );
        game.Wait(0.5f);
        var both = Find.AllActive<EnemyHUDHitInfo>().Select(static one => one.uiTextBlockScreenName[0]).ToList();
        Assert.InRange(Vector2.Distance(PlaceOf(both[0]), PlaceOf(both[1])), 35, 60);
        Assert.All(both, headShot => Assert.InRange(headShot.RenderSize.Height / height, 1.3f, 1.7f));
    }

    [Fact]
    public void The_first_missions_target_is_marked_from_the_start_but_not_in_a_pause_or_once_he_is_removed()
    {
        using var game = InFirstMission();
        Assert.Equal(1, Tagged());

        game.Press(Key.Escape);
        game.Wait(0.2f);
        Assert.Equal(0, Tagged());

        game.Press("Resume");
        game.WaitForControl();
        Assert.Equal(1, Tagged());

        Order("collector", "SPAWN_REMOVE");
        game.Wait(0.2f);
        Assert.Equal(0, Tagged());

        // Counts the markers whose tag is visible, not the markers themselves, since a marker may
        // exist without a tag.
        static int Tagged() =>
            Find.AllActive<EnemyHUD>().Count(static marker => marker.uiGridTagged.GetIsVisibleInHierarchy());
    }

    [Fact]
    public void A_shot_that_missed_is_marked_on_the_side_that_it_came_from()
    {
        using var game = Practising();
        var eyes = PlayerController.GetMainCamera()!.Transform;
        // One direction in front and two behind the player. The sign of the angle gives the side,
        // and the mark must stand a quarter of the screen's height from the middle.
        foreach (var degrees in (float[])[60, 120, -120])
        {
            var way = Vector3.Transform(Vector3.UnitZ, eyes.Rotation * Rotation.About(Vector3.UnitY, degrees));
            GameHUDManager.Instance.ShowEnemyHUDMissTag(eyes.Position + way * 50, seconds: 0.3f);
            game.Wait(0.1f);

            var place = PlaceOf(Find.AllActive<EnemyHUDMissTag>().Single().uiGridParent);
            Assert.Equal(MathF.Sign(degrees) * Screen.Height / 4f, place.X - Screen.Width / 2f, 10f);
            // With the 0.1 before it this exceeds the 0.3 seconds that the mark lasts, so that
            // Single finds just the new one in the next round.
            game.Wait(0.3f);
        }
    }

    /// <summary>Its middle, in pixels.</summary>
    static Vector2 PlaceOf(UIElement element) =>
        MenuController
            .MainUICamera()!
            .WorldToScreen(UIRoot.ConvertControlPointToWorldPoint(element, element.RenderSize.ToVector() / 2))
            .AsVector2();

    static Vector2 PlaceOf(Vector3 point) => PlayerController.GetMainCamera()!.WorldToScreen(point).AsVector2();

    static WholeGame Facing(Figure figure) =>
        Playing(new Scenario("sc_sr1", Lookout.Platform, secondsUntilAlarm: 600) { figure.At(Market.Fountain) });
}
