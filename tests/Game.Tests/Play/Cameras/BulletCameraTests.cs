/*
 * Fires killing shots on the shooting stand and follows the film that the projectile camera makes
 * of them: its length, its view of the victim and the return of the player's own camera and time.
 * HoldCamera takes the fired shell and is called before the frames that show the film. Until and
 * Step then move the engine on in fixed frames, so that durations are counted in game time and
 * don't depend on the speed of the machine. The last two tests deal with camera shakes and with
 * where the player's ears are.
 */
using Vaskel.Content;
using Vaskel.Content.Cameras;
using Vaskel.Showroom;
using static Vaskel.Showroom.ShootingStand;

namespace Vaskel.Tests.Play;

public sealed class BulletCameraTests : IDisposable
{
    readonly Engine engine = new();
    readonly HeardLog errors = new(LogKind.Warning);
    readonly ShootingStand stand = new();

    static CameraManager Cameras => CameraManager.Instance;

    public void Dispose()
    {
        engine.Dispose();
        errors.Dispose();
        // Each test also fails on any warning left in the log, those from closing the engine
        // included. A test that expects some has to remove them itself beforehand.
        Assert.Empty(errors);
    }

    /// <summary>
    /// From 12 metres at 260 to 200 metres at 560 the flight must last equally long: the film sets
    /// the pace, not the bullet's real speed.
    /// </summary>
    [Theory]
    [InlineData(12, 260, 60)] // metres, the bullet's speed, frames a second
    [InlineData(150, 400, 60)]
    [InlineData(200, 560, 20)]
    public void The_world_stands_while_the_film_keeps_its_pace_and_the_bullet_itself_kills(
        float metres,
        float speed,
        int frames
    )
    {
        var victim = Spawn("SK:skCollector", new Vector3(0, 0, metres));
        stand.Stats.bulletSpeed = speed;
        var shell = HoldCamera(stand.FireKillShot(Bone(victim, "Head") + Vector3.UnitY * 0.1f));
        Assert.Equal(0, Time.Scale);

        engine.Step(0.3f); // the frame that shows the camera for the first time may be slow
        Assert.True(Cameras.CameraShowing(CameraManager.cameraProjectile));
        // Game time all but stands still during the flight, though the engine's frames go on. The
        // 0.3 seconds stepped before are not counted in the result, for which the lower bound
        // below leaves room.
        var flight = Until(victim.IsDead, frames, meanwhile: () => Assert.InRange(Time.Scale, 0, 0.01f));
        var dwell = Until(Cameras.IsProjectileCameraFinished, frames);

        Assert.InRange(flight, BulletFilm.Flight - 0.5f, BulletFilm.Flight + 0.3f);
        Assert.InRange(dwell, 2.95f, 3.25f); // the bullet may strike a little before the film's marker
        // One victim and a head shot: the kill comes from the bullet's own hit, with the aim 0.1
        // above the head bone.
        Assert.True(Assert.Single(shell.GetBrainsKilled()).Value.IsHeadShot());
        Step(0.3f);
        Assert.Equal(1, Time.Scale, 0.001f);
        // The head is near the ground, so he has fallen by the time the world moves again.
        Assert.InRange(Bone(victim, "Head").Y, 0, 0.6f);
    }

    /// <summary>
    /// The victim shifts 0.2 metres sideways after the aim was taken, and must still be hit in the
    /// head at low and high frame rates alike.
    /// </summary>
    [Theory]
    [InlineData(20)]
    [InlineData(60)]
    [InlineData(144)]
    public void Who_runs_as_the_shot_is_fired_is_still_struck_in_the_head(int framesASecond)
    {
        var runner = Spawn("SK:skCollector", new Vector3(0, 0, 60));
        var shell = HoldCamera(stand.FireKillShot(Bone(runner, "Head") + Vector3.UnitY * 0.1f));
        runner.Transform.Position += Vector3.UnitX * 0.2f; // his own turn in that frame comes after the shot

        engine.Step(0.3f);
        var flight = Until(runner.IsDead, framesASecond);

        Assert.InRange(flight, BulletFilm.Flight - 0.5f, BulletFilm.Flight + 0.3f);
        Assert.True(Assert.Single(shell.GetBrainsKilled()).Value.IsHeadShot());
    }

    [Theory]
    [InlineData("Head")]
    [InlineData("L_Leg_Lower")]
    public void Wherever_the_bullet_strikes_the_film_soon_shows_the_victims_face_and_ends_with_him_small_and_low(
        string bone
    )
    {
        var victim = Spawn("SK:skClerk", new Vector3(0, 0, 90));
        var camera = Cameras.GetCamera(CameraManager.cameraProjectile)!;

        HoldCamera(stand.FireKillShot(Bone(victim, bone) - Vector3.UnitY * 0.05f));
        engine.Step();
        Until(victim.IsDead, 60);
        Step(0.25f);

        // Viewport coordinates run from 0 to 1 across the picture, so the face has to be well
        // inside it a quarter of a second after the hit, even when the leg was struck.
        var face = camera.WorldToViewport(Bone(victim, "Head") + Vector3.UnitY * 0.1f);
        Assert.InRange(face.X, 0.2f, 0.8f);
        Assert.InRange(face.Y, 0.2f, 0.9f); // below the dark bar

        Until(Cameras.IsProjectileCameraFinished, 60);
        // Head, root and both feet stand for his whole extent. At the end all four lie in the
        // lower part of the picture, at most 0.35 of its width apart.
        string[] ends = ["Head", "Root", "L_Foot", "R_Foot"];
        var seen = ends.Select(end => camera.WorldToViewport(Bone(victim, end))).ToList();
        Assert.All(seen, static end => Assert.InRange(end.Y, 0.12f, 0.45f));
        Assert.All(seen, static end => Assert.InRange(end.X, 0.15f, 0.85f));
        Assert.InRange(seen.Max(static end => end.X) - seen.Min(static end => end.X), 0, 0.35f);
    }

    [Fact]
    public void The_camera_stays_out_of_walls_behind_the_shooter_and_beside_the_victim_and_has_all_of_him_in_view()
    {
        var victim = Spawn("SK:skClerk", new Vector3(0, 0, 90));
        // One wall is just behind the shooter, one beside the victim and one a metre behind him,
        // which leaves the camera little room at either end of the flight.
        Bounds[] walls =
        [
            new(new(0, 2, -0.7f), new(3, 2, 0.5f)),
            new(new(1.1f, 2, 89), new(0.5f, 2, 5)),
            new(new(0, 2, 91), new(3, 2, 0.5f)),
        ];
        foreach (var wall in walls)
            Solid(Build.Box(wall.Size.X, wall.Size.Y, wall.Size.Z, Colour.White).At(wall.Centre with { Y = 0 }));
        var camera = Cameras.GetCamera(CameraManager.cameraProjectile)!;

        HoldCamera(stand.FireKillShot(Bone(victim, "Shoulders")));
        engine.Step();

        // Each wall is grown by the camera's near distance on all sides, because a camera closer
        // than that would look through its surface. This is checked before every frame, not only
        // at the end.
        Until(
            Cameras.IsProjectileCameraFinished,
            60,
            meanwhile: () =>
                Assert.DoesNotContain(
                    walls,
                    wall =>
                        (wall with { Extents = wall.Extents + new Vector3(camera.Near) }).Contains(
                            camera.Transform.Position
                        )
                )
        );
        Assert.InRange(Vector3.Distance(camera.Transform.Position, Bone(victim, "Spine")), 1.5f, 5);
    }

    [Fact]
    public void After_a_frame_that_takes_long_the_bullet_still_creeps_up_and_the_camera_stays_with_its_victim()
    {
        const float distance = 150;
        const float wall = distance + 1;
        var victim = Spawn("SK:skClerk", new Vector3(0, 0, distance));
        // The box is half a metre deep, so placing its middle at 151.25 puts its front at 151, one
        // metre behind the victim.
        Solid(Build.Box(40, 1, 0.5f, Colour.White).At(z: wall + 0.25f));
        var camera = Cameras.GetCamera(CameraManager.cameraProjectile)!.Transform;
        stand.Stats.damagePerBlast = 500; // the bullet goes on through him
        HoldCamera(stand.FireKillShot(Bone(victim, "Head") + Vector3.UnitY * 0.1f));

        Step(2);
        // A single frame as long as the engine allows, late in the flight. The hit must still be 1
        // to 1.5 seconds away afterwards, so the long frame may not swallow the approach.
        engine.Step(Time.LargestFrame);

        Assert.InRange(Until(victim.IsDead, 60), 1, 1.5f);
        // The bullet flies on, but the camera has to remain between 10 metres in front of the
        // victim and the wall.
        Until(
            Cameras.IsProjectileCameraFinished,
            60,
            meanwhile: () => Assert.InRange(camera.Position.Z, distance - 10, wall)
        );
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void When_the_shot_ends_or_is_broken_off_the_player_has_his_view_and_all_time_back(bool brokenOff)
    {
        var victim = Spawn("SK:skClerk", new Vector3(0, 0, 90));
        var ears = engine.Add(new Recorder());
        Audio.Load(new SoundBank { events = [RollingExplosion()] });
        stand.FireKillShot(Bone(victim, "Shoulders"));
        // Posted while the film runs and looped, so it is still playing when the film ends: silent
        // at first, audible again at the end.
        Audio.Post("Explosion/Barrel");
        Step(1);
        Assert.Equal(0, ears.Loudness); // the film has an explosion of its own

        // Broken off, the film ends before the hit and the victim lives; otherwise it runs until
        // he is dead. View, time channels and sound must come back in both cases.
        if (brokenOff)
            Cameras.ForceReleaseProjectileCamera();
        Until(() => Cameras.CameraShowing(CameraManager.cameraMainGame), 10); // once he has seen his victim fall
        Step(1);

        Assert.Equal(!brokenOff, victim.IsDead());
        Assert.True(
            Cameras.CameraShowing(CameraManager.cameraMainGame)
                && Cameras.CameraShowing(CameraManager.cameraMainGameWeapon)
        );
        Assert.All(
            ["EngineTime", "ProjectileTime", "ProjectileVFXTime", "ImpactCameraTime"],
            channel => Assert.Equal(1, GameTimeManager.Instance.TimeScale(channel))
        );
        Assert.True(ears.Loudness > 0.1f);
        errors.RemoveAll(line => line.Contains("No event is called")); // the bank has no other sounds

        // Two samples of opposite sign repeated without end are never quiet by themselves, so
        // silence can only come from muting.
        static SoundEvent RollingExplosion() =>
            new() { name = "Explosion/Barrel", layers = [new() { sounds = [new Sound([9000, -9000])], loop = true }] };
    }

    [Fact]
    public void A_shake_ends_with_the_view_straight_again_and_an_impulse_goes_before_a_curve()
    {
        const string id = CameraManager.cameraMainGame;
        Cameras.ShowCamera(id, additive: false);
        var view = Cameras.GetCamera(id)!.Transform;

        // The curve of 40 is asked for while the impulse still runs. A turn of at most 1.5 degrees
        // and a straight view one second later show that it was ignored, not put off.
        Cameras.ShakePreset(id, "HIT");
        Cameras.CurveShake(id, 40);
        Step(0.1f);
        Assert.InRange(Angles.Between(view.LocalRotation, Quaternion.Identity), 0.01f, 1.5f);
        Step(1);
        Assert.Equal(Quaternion.Identity, view.LocalRotation);

        // Alone, the curve takes effect and is still shaking after three seconds. DisableShake
        // straightens the view at once, without another frame.
        Cameras.CurveShake(id, 5);
        Step(3);
        Assert.NotEqual(Quaternion.Identity, view.LocalRotation);
        Cameras.DisableShake(id);
        Assert.Equal(Quaternion.Identity, view.LocalRotation);
    }

    [Fact]
    public void The_ears_are_with_the_most_important_camera_that_shows()
    {
        Cameras.SetCameraPosition(CameraManager.cameraMainGame, Vector3.UnitX);
        Cameras.SetCameraPosition(CameraManager.cameraMissionIntro, Vector3.UnitY);

        // The order matters, as each call builds on the cameras shown before. Added to the main
        // camera, the intro doesn't draw the ears away; shown alone it does. With no camera named,
        // they go to the origin.
        Assert.Equal(Vector3.UnitX, Ears(CameraManager.cameraMainGame, additive: false));
        Assert.Equal(Vector3.UnitX, Ears(CameraManager.cameraMissionIntro, additive: true));
        Assert.Equal(Vector3.UnitY, Ears(CameraManager.cameraMissionIntro, additive: false));
        Assert.Equal(Vector3.Zero, Ears("", additive: false));

        Vector3 Ears(string camera, bool additive)
        {
            Cameras.ShowCamera(camera, additive);
            engine.Step();
            engine.Step();
            return AudioListenerManager.Instance.Transform.Position;
        }
    }

    /// <summary>Answers the seconds that it took.</summary>
    float Until(Func<bool> done, int framesASecond, Action? meanwhile = null)
    {
        var frames = 0;
        // Gives up after ten seconds of game time, 600 frames at 60 a second, and returns 10
        // without failing, so callers check the result or the state that follows. The meanwhile
        // check runs before each step and so doesn't see the final state.
        for (; !done() && frames < 10 * framesASecond; frames++)
        {
            meanwhile?.Invoke();
            engine.Step(1f / framesASecond);
        }
        return (float)frames / framesASecond;
    }
}
