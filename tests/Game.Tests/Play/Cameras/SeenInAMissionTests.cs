/*
 * Plays short missions in the whole game and checks what the cameras show while a bullet flies,
 * after a nearby blast and through the scope. Most tests build a scene with Scene, start it with
 * Playing and find people by the ids given there. Shoot then raises the scope, aims, fires and
 * returns only once the bullet camera is active, so BulletCamera, Bone and IsInTheMiddle can be
 * read right after it. Time passes only through the game's waits, and time scale 1 at the end
 * shows that slow motion is over.
 */
using Vaskel.Content;
using Vaskel.Content.Scenarios;
using static CharController;
using static Vaskel.Content.Scenarios.Script;
using static Vaskel.Tests.WholeGame;

namespace Vaskel.Tests.Play;

public sealed class SeenInAMissionTests
{
    static readonly Vector3 spot = Market.Fountain.Position;

    /// <summary>
    /// Looked up anew at each use, and only valid while the camera manager has a projectile camera,
    /// hence the null-forgiving mark.
    /// </summary>
    static Transform BulletCamera => CameraManager.Instance.GetCamera(CameraManager.cameraProjectile)!.Transform;

    [Fact]
    public void The_camera_turns_to_each_whom_the_last_shot_blows_up()
    {
        // The two victims stand 2 to either side of the drum, so one blast reaches both while the
        // camera can't centre them together without turning.
        using var game = Playing(
            Scene(
                Drum("drum").At(Market.Fountain),
                Target("collector", "Collector").At(new(spot + Vector3.UnitX * 2)),
                Guard("guard", "Private").At(new(spot - Vector3.UnitX * 2))
            )
        );
        List<AIBrain> unseen = [Person("collector")!, Person("guard")!];
        Shoot(game, spot + Vector3.UnitY * 0.6f);

        game.WaitUntil(Person("collector")!.IsDead, seconds: 5);
        game.WaitUntil(
            () =>
            {
                // A victim is struck off in the first frame that has his spine in the middle, so
                // the two may be seen one after the other and in either order.
                unseen.RemoveAll(victim => IsInTheMiddle(Bone(victim, AnimBoneID.Spine)));
                return unseen.Count == 0;
            },
            seconds: 5
        );

        game.WaitFor(MenuController.MenuModes.missionComplete);
        Assert.Equal(1, Time.Scale);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_victim_who_kneels_or_cowers_falls_before_the_camera_leaves_him(bool isSoldier)
    {
        // Both variants carry the id "collector", so the rest of the test needs no branch: the
        // guard is forced to crouch, the other gets low after the SPAWN_ALERT effect.
        var low = isSoldier
            ? Guard("collector", "Private").Behaving("aimandfire:forceCrouch=true")
            : Target("collector", "Collector");
        using var game = Playing(
            Scene(low.At(Market.Fountain), When(Start).Then(new Effect("collector", "SPAWN_ALERT")))
        );
        var victim = Person("collector")!;
        // A head less than 1.25 above the ground is taken as kneeling or cowering; without this
        // wait a standing man could be shot.
        game.WaitUntil(() => HeadOf(victim).Y - spot.Y < 1.25f, seconds: 10);
        game.Wait(1);
        Shoot(game, HeadOf(victim));

        game.WaitUntil(CameraManager.Instance.IsProjectileCameraFinished, seconds: 10);

        // Measured at the moment the camera finishes: a head still above 0.6 means that the view
        // left him before he had fallen.
        Assert.InRange(Bone(victim, AnimBoneID.Head).Y - spot.Y, 0, 0.6f);
    }

    [Fact]
    public void A_drag_of_the_mouse_swings_the_camera_round_the_bullet_and_a_lost_focus_spoils_nothing()
    {
        using var game = Playing(Scene(Target("collector", "Collector").At(Market.Fountain)));
        Shoot(game, HeadOf(Person("collector")!));
        game.Wait(0.1f);
        var before = BulletCamera.Forward;

        game.Hands.PressButton(Input.LeftButton);
        game.Wait(0.05f);
        // The drag counts only between press and release, with a short wait on each side so that
        // the game sees the button down before the mouse moves.
        game.Hands.MoveMouse(new Vector2(450, 0));
        game.Wait(0.05f);
        game.Hands.ReleaseButton(Input.LeftButton);
        Assert.InRange(Angles.Between(before, BulletCamera.Forward), 70, 110);

        game.SetFocus(false);
        var view = BulletCamera.Position;
        game.Wait(20);
        // Exact equality: in 20 seconds without focus the bullet camera must not move at all, and
        // the mission must still complete afterwards.
        Assert.Equal(view, BulletCamera.Position);
        game.SetFocus(true);
        game.WaitForText("Mission complete");
        Assert.Equal(1, Time.Scale);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_blast_close_by_shakes_the_view_for_a_moment_but_never_through_the_scope(bool scoped)
    {
        var close = new Place(Lookout.Platform.Position + new Vector3(0, 0, 8));
        using var game = Playing(Scene(Drum("drum").At(close)));
        var eyes = PlayerController.GetMainCamera()!.Transform;
        if (scoped)
            game.RaiseScope();
        else
            game.WaitForControl();

        Person("drum")!.KillMe();

        var (most, last) = (0f, 0f);
        // 90 frames of 1/60 second make 1.5 seconds, by whose end the shake must be exactly zero,
        // not merely small.
        for (var frame = 0; frame < 90; frame++)
        {
            game.Wait(1 / 60f);
            last = Angles.Between(Quaternion.Identity, eyes.LocalRotation);
            most = MathF.Max(most, last);
        }
        Assert.InRange(most, scoped ? 0 : 0.5f, scoped ? 0 : 3.5f);
        Assert.Equal(0, last);
    }

    [Fact]
    public void The_thermal_view_ends_when_the_scope_is_lowered()
    {
        using var game = Practising("weaponRifleR4");
        Find.Active<XUIInGameThermalButton>()!.Setup(6); // the store is that of the rifle which he owns
        // A method group, not a value: each call of pass() fetches the component again, and the
        // pattern is also false if there is none.
        var pass = PlayerController.GetMainCamera()!.Get<PostProcess>;

        game.Press(Key.T);
        game.Wait(1);
        Assert.True(pass() is { Enabled: true, postProcessType: PostProcess.PostProcessType.Thermal });

        game.RaiseScope(); // the same click lowers it
        Assert.False(pass() is { Enabled: true, postProcessType: PostProcess.PostProcessType.Thermal });
    }

    [Fact]
    public void Both_hands_keep_their_hold_on_the_rifle_at_every_pitch()
    {
        using var game = Practising();
        // Hand positions are taken in the rifle's own space, so they stay equal when rifle and
        // arms pitch together and differ when a hand slips.
        var level = Hold();

        foreach (var counts in (int[])[4000, -8000, -4000])
        {
            game.Hands.MoveMouse(new Vector2(0, counts));
            game.Wait(1);
            Assert.All(level.Zip(Hold()), hand => Assert.Equal(0, Vector3.Distance(hand.First, hand.Second), 0.01f));
        }

        static Vector3[] Hold() =>
            [
                .. new[] { AnimBoneID.LeftHand, AnimBoneID.RightHand }.Select(hand =>
                    Weapon.Transform.PointToLocal(Player!.GetAnimBone(hand)!.Position)
                ),
            ];
    }

    static Scenario Scene(params ScenarioPart[] parts)
    {
        // An alarm after 600 seconds lies beyond the waits of these tests.
        var scenario = new Scenario("sc_sr1", Lookout.Platform, secondsUntilAlarm: 600);
        Array.ForEach(parts, scenario.Add);
        return scenario;
    }

    static void Shoot(WholeGame game, Vector3 mark)
    {
        game.RaiseScope();
        game.AimAt(() => mark);
        game.Fire();
        game.WaitUntil(PlayerController.IsProjectileCameraActive, seconds: 1);
    }

    static Vector3 Bone(AIBrain of, AnimBoneID bone) => of.ownerChar!.GetAnimBone(bone)!.Position;

    static bool IsInTheMiddle(Vector3 place) =>
        Vector3.Dot((place - BulletCamera.Position).Normalised(), BulletCamera.Forward) > 0.99f;
}
