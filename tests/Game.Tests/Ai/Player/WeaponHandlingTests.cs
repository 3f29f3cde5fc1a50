/*
 * Plays the game through its mouse and keys and checks the weapon, the arms' animation, the view
 * and the mission's counts. A test starts a game with Practising or InFirstMission, acts through
 * it, and lets game time run with Wait and WaitUntil before it asserts. Player, Weapon and Mission
 * are reached statically, so they are read afresh and can change during a test; what has to be
 * compared later is put in a local first. WaitUntilReady stands between actions wherever the hands
 * must have finished, and is left out where an action is meant to interrupt them.
 */
using Vaskel.Content.Scenarios;
using static AIAction_AttackerWeapon;
using static Vaskel.Tests.WholeGame;

namespace Vaskel.Tests;

/// <summary>What the real marksman does with the real weapons, at the mouse and the keys.</summary>
public class WeaponHandlingTests
{
    /// <summary>
    /// Evaluated at every use, so a condition given to WaitUntil follows the animation as it
    /// changes.
    /// </summary>
    static int Arms => Player!.GetAnimStateIDUpperbody();

    [Fact]
    public void A_bolt_rifle_leaves_the_eye_has_its_bolt_worked_and_comes_back()
    {
        using var game = Practising();
        var bolt = Weapon
            .SceneObject.GetAllBelow<WeaponAnimTarget>()
            .Single(static part => part.animComponentID == WeaponAnimRoot.WeaponAnimComponentID.Bolt)
            .Transform;
        // The resting place, taken before the shot; both the drawn and the returned bolt are
        // measured against it.
        var closed = bolt.LocalPosition;
        game.RaiseScope();

        game.Fire();
        var fired = Time.Now;
        game.Wait(0.75f);
        Assert.Equal(1, Player!.GetWeaponSightsBlend()); // he sees whom he has hit
        game.WaitUntil(() => Arms == animID_Upperbody_Bolt, 1.5f);
        Assert.Equal(0, Player.GetWeaponSightsBlend());
        // Pulls the trigger while the bolt is being worked. This must cost nothing: the clip lacks
        // one round at the end and one shot is counted.
        game.Fire();
        game.WaitUntil(() => bolt.LocalPosition.Z < closed.Z - 0.05f, 1);
        game.WaitUntil(() => Player.GetWeaponSightsBlend() == 1, 1.5f);

        // The limits of the waits above add up to 4.75 seconds, so this bound is what holds the
        // whole cycle to 2.1.
        Assert.InRange(Time.Now - fired, 0, 2.1);
        Assert.InRange(Vector3.Distance(closed, bolt.LocalPosition), 0, 0.001f);
        Assert.Equal(Weapon.GetClipCapacity() - 1, Weapon.GetCurrentClipAmmo());
        Assert.Equal((1, 1), (Mission.numShots, Mission.numMisses)); // there is nobody to hit
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_reload_that_is_asked_for_right_after_a_shot_waits_for_the_arms_unless_the_trigger_is_pulled_again(
        bool firesAgain
    )
    {
        using var game = Practising();
        game.Fire();
        game.Wait(0.1f);

        game.Press(Key.R);
        if (firesAgain)
            game.Fire();
        game.Wait(2);
        game.WaitUntilReady();

        // The second pull drops the waiting reload and fires nothing itself: no reload is counted
        // and one round is missing. Without it the reload follows and the clip is full.
        Assert.Equal(
            firesAgain ? (0, 1) : (1, 0),
            (Mission.numReloads, Weapon.GetClipCapacity() - Weapon.GetCurrentClipAmmo())
        );
    }

    [Theory]
    [InlineData("weaponRifleR1")]
    [InlineData("weaponAutomaticR1")]
    [InlineData("weaponPistolR1")]
    [InlineData("weaponShotgunR1")]
    public void Whoever_aims_sees_past_his_own_fire(string id)
    {
        using var game = Practising(id);
        game.RaiseScope();

        game.Fire();

        var camera = CameraManager.Instance.GetCamera(CameraManager.cameraMainGameWeapon)!;
        var star = Find.AllActive<MuzzleFlashController>().Single().muzzleRotateObjList.Single().Get<Renderer>()!;
        // The top of the flash may rise 0.04 of the view's height above the sight, and no further.
        Assert.InRange(camera.WorldToViewport(star.Bounds.Max).Y, -0.5f, 0.54f); // the sight is at 0.5
    }

    [Theory]
    [InlineData("weaponRifleR1")]
    [InlineData("weaponRifleR2")]
    [InlineData("weaponRifleR3")]
    [InlineData("weaponAutomaticR1")]
    [InlineData("weaponPistolR1")]
    [InlineData("weaponShotgunR1")]
    [InlineData("weaponAutomaticR2")]
    [InlineData("weaponPistolR2")]
    [InlineData("weaponShotgunR2")]
    public void A_clip_is_filled_in_the_cards_time_on_request_and_when_it_is_empty(string id)
    {
        using var game = Practising(id);
        var card = WeaponManager.WeaponDefinition(id)!;
        // Sending 1 through the buffs gives the bare factor, by which both times on the card are
        // then multiplied.
        var buffed = BuffManager.Instance.ModifyStat(1, BuffManager.PlyReloadTimeHash); // by what he begins with

        // The clip is still full here, so the key must leave the arms aiming; the count of two at
        // the end shows that this request was not taken for a reload.
        game.Press(Key.R);
        Assert.Equal(animID_Upperbody_Aim, Arms);

        game.Fire();
        game.WaitUntilReady();
        game.Press(Key.R);
        // One round is gone but others are left, so the tactical time applies if the card has such
        // a reload.
        Assert.Equal(
            buffed * (card.hasTacticalReload ? card.reloadTacTime : card.reloadTime),
            SecondsOfReload(game),
            0.15f
        );

        // Waits before a shot and not after it, so that the reload which the last round sets off
        // by itself is still to be timed below. No key is pressed for it.
        while (Weapon.GetCurrentClipAmmo() > 0)
        {
            game.WaitUntilReady();
            game.Fire();
        }
        Assert.Equal(buffed * card.reloadTime, SecondsOfReload(game), 0.15f);
        game.WaitUntilReady();
        Assert.Equal(2, Mission.numReloads);
    }

    [Fact]
    public void A_sleight_of_hand_fills_the_clip_at_once()
    {
        using var game = Practising("weaponShotgunR1");
        BuffManager.Instance.EquipBuff("buffPerkSleight", [100], null, EquippedBuff.SourceType.perk, 60);

        // Stops with one round left, so that the shot which empties the clip is fired apart and
        // the one-second limit runs from it.
        while (Weapon.GetCurrentClipAmmo() > 1)
        {
            game.WaitUntilReady();
            game.Fire();
        }
        game.WaitUntilReady();
        game.Fire();
        game.WaitUntil(() => Weapon.GetCurrentClipAmmo() == Weapon.GetClipCapacity(), 1);

        Assert.Equal(0, Mission.numReloads);
    }

    [Fact]
    public void An_automatic_fires_at_its_rate_while_the_trigger_is_held_and_then_falls_silent()
    {
        using var game = Practising("weaponAutomaticR1");
        Engine.Current.Add(new AudioOutput());
        var (full, loop) = (Weapon.GetClipCapacity(), Weapon.AudioShot()!);

        game.Hands.PressButton();
        game.Wait(2);
        Assert.True(Audio.IsActive(loop, Weapon.SceneObject));
        game.Hands.ReleaseButton();
        game.Wait(0.5f);
        // Two seconds of fire, give or take one round: at a rate of 8, between 15 and 17 would
        // pass. The half second after the release must add nothing beyond that.
        Assert.Equal(2 * Weapon.GetRateOfFire(), full - Weapon.GetCurrentClipAmmo(), 1f);
        Assert.False(Audio.IsActive(loop, Weapon.SceneObject));

        // This time the button stays down, so it is the empty clip that has to end the loop.
        game.Hands.PressButton();
        game.WaitUntil(() => Weapon.GetCurrentClipAmmo() == 0, 5);
        game.Wait(0.5f);
        Assert.False(Audio.IsActive(loop, Weapon.SceneObject));
    }

    [Fact]
    public void The_last_shot_of_an_automatic_is_heard_even_if_its_sound_has_no_single_report()
    {
        using var game = Practising("weaponAutomaticR1");
        Engine.Current.Add(new AudioOutput());
        const string Loop = "Wpn/NME/Shot_MiniGun";
        Weapon.GetProjectileInfo()!.fireSound = Loop;
        Weapon.SetObjectiveInfo(killShot: true, objectiveCompletionShot: true, showCamera: false, default);
        AIBrainManager.Instance.SuspendGlobalBrainUpdate(true); // nobody lets go of the trigger
        game.Wait(0.1f);

        // Starts the sound directly and never stops it here; it must be heard after 0.05 seconds
        // and have ended by itself half a second later.
        Weapon.StartAudio();
        game.Wait(0.05f);
        Assert.True(Audio.IsActive(Loop, Weapon.SceneObject));
        game.Wait(0.5f);
        Assert.False(Audio.IsActive(Loop));
    }

    [Fact]
    public void With_two_weapons_he_puts_one_away_and_draws_the_other()
    {
        using var game = Practising(change: static scenario =>
            scenario.playerMarkups[0].aiOverride = "+brain:weaponID=weaponPistolR1"
        );
        // Kept because Weapon refers to another one after the change.
        var pistol = Weapon;
        Assert.Equal("weaponPistolR1", pistol.GetBaseID());

        GameHUDManager.Instance.plyAction!.OnClickWeapon(null);
        game.WaitUntil(() => Arms == animID_Upperbody_Holster, 1);
        // While the arms are still putting it away, the pistol remains the current weapon; the
        // swap comes later.
        Assert.Same(pistol, Weapon);
        game.WaitUntil(() => Weapon != pistol, 2);
        game.WaitUntilReady();
        game.Fire();

        // The pistol's object is still there to be searched, but none of its meshes may be drawn.
        Assert.DoesNotContain(pistol.SceneObject.GetAllBelow<MeshRenderer>(), static part => part.Enabled);
        Assert.Equal(Weapon.GetAnimatorName(), Player!.GetAnimator()!.Controller!.Name);
        Assert.Equal(Weapon.GetClipCapacity() - 1, Weapon.GetCurrentClipAmmo());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_script_that_takes_him_away_while_his_hands_are_busy_gives_him_back_able_to_shoot(bool reloads)
    {
        using var game = Practising();
        game.Fire();
        game.WaitUntil(() => Arms == animID_Upperbody_Bolt, 2);
        // The bolt has to be finished before the reload is asked for, so that he is taken away in
        // the middle of a reload and not of the bolt's motion.
        if (reloads)
        {
            game.WaitUntilReady();
            game.Press(Key.R);
            game.WaitUntil(() => IsUpperbodyAnimReloading(Arms), 2);
        }
        game.Wait(0.3f);

        Order(Scenario.PlayerMarker, "PLAYER_ACTIVE:false");
        game.Wait(1);
        Order(Scenario.PlayerMarker, "PLAYER_ACTIVE:true");

        game.Wait(0.5f); // he begins the motion again
        game.WaitUntilReady();
        // An interrupted reload is completed after his return, so the clip is full; after an
        // interrupted bolt the one round fired is still missing.
        Assert.Equal(Weapon.GetClipCapacity() - (reloads ? 0 : 1), Weapon.GetCurrentClipAmmo());
        game.RaiseScope();
        game.Fire();
        Assert.Equal(2, Mission.numShots);
    }

    [Fact]
    public void When_a_script_takes_him_away_from_his_scope_the_view_is_a_plain_one()
    {
        using var game = Practising();
        var camera = PlayerController.GetMainCamera()!;
        var plain = (camera.FieldOfView, camera.Near);
        game.RaiseScope();
        game.Wait(0.1f);
        // Makes sure that the scope has changed the view, as the comparison after the order would
        // otherwise prove nothing.
        Assert.NotEqual(plain, (camera.FieldOfView, camera.Near));

        Order(Scenario.PlayerMarker, "PLAYER_ACTIVE:false");
        game.Wait(0.1f);

        Assert.Equal(plain, (camera.FieldOfView, camera.Near));
        Assert.False(PlayerController.GetHUDZoomSlider()!.GetScopeActive());
    }

    [Fact]
    public void Over_the_edge_of_his_cover_he_hits_whom_he_has_in_his_sights()
    {
        using var game = InFirstMission();
        game.RaiseScope();
        var (collector, eyes) = (Person("collector")!, PlayerController.GetMainCamera()!.Transform);
        game.AimAt(() => HeadOf(collector));
        var edge = new SceneObject("Edge").Add<BoxCollider>();
        edge.Size = new Vector3(0.5f, 0.06f, 0.05f);
        // Placed after aiming, since it is laid out from where the eyes look. Its centre is 0.06
        // below the line of sight and it is 0.06 high, so its top lies 0.03 beneath that line, two
        // metres ahead.
        edge.Transform.SetPose(eyes.PointToWorld(new(0, -0.06f, 2)), eyes.Rotation); // as low as the muzzle

        game.Fire();

        game.WaitUntil(collector.IsDead);
    }

    [Fact]
    public void After_the_bullet_camera_he_stands_and_aims_where_he_did()
    {
        using var game = InFirstMission();
        game.RaiseScope();
        var place = Player!.Transform.Position;
        game.ShootInTheHead("collector");
        // Read after the shot, because aiming at the head has turned him; his place does not
        // depend on that and is taken earlier.
        var aim = Player.GetAimAngles();

        game.WaitUntil(PlayerController.IsProjectileCameraActive, 1);
        game.WaitUntil(Player.IsThirdPersonVisible, 1);
        game.Wait(0.3f);
        // Cuts the bullet's flight short once he is seen from outside, so the way back to the
        // first-person view is what gets timed.
        CameraManager.Instance.ForceReleaseProjectileCamera();
        game.WaitUntil(() => !Player.IsThirdPersonVisible() && Player.GetWeaponSightsBlend() == 1, 3);

        Assert.Equal(place, Player.Transform.Position);
        Assert.InRange(Vector2.Distance(aim, Player.GetAimAngles()), 0, 0.1f);
    }

    [Fact]
    public void He_heals_when_left_alone_and_lets_go_of_rifle_and_mouse_when_he_dies()
    {
        using var game = Practising();
        var (brain, rifle) = (Player!.GetAIBrain()!, Weapon);
        game.RaiseScope();

        brain.HitBrain(new HitInfo { damage = brain.maxHealth / 2 });
        // Ends 0.2 seconds before healing may begin, when he must still have the half that the hit
        // left him.
        game.Wait(MetaConstsManager.metaConsts.playerHealthTimeBeforeRegen - 0.2f);
        Assert.Equal(0.5f, brain.NormalisedHealth(), 0.01f);
        game.WaitUntil(() => brain.NormalisedHealth() == 1);

        brain.HitBrain(new HitInfo { damage = brain.maxHealth });
        game.Wait(0.5f);
        Assert.Equal(0, Player.GetWeaponSightsBlend());
        Assert.False(rifle.Transform.IsBelow(Player.Transform));
        Assert.False(Input.PointerCaptured);
    }

    [Fact]
    public void In_an_arena_he_returns_after_the_countdown_to_where_he_aimed_with_a_full_clip_and_can_fire()
    {
        using var game = Practising();
        // Set once the game is running and before he dies, so that his death is handled by the
        // arena's rules with a countdown of three seconds.
        Mission.missionData!.MissionType = MissionManager.arenaMissionType;
        MetaConstsManager.metaConsts.arenaModeRespawnTime = 3;
        var (brain, full) = (Player!.GetAIBrain()!, Weapon.GetClipCapacity());
        // Spends a round so that the full clip after his return shows that it was refilled.
        game.Fire();
        game.WaitUntilReady();
        Player.SetInitialAimPitch(20);

        brain.HitBrain(new HitInfo { damage = brain.maxHealth });
        Assert.Equal(3, game.SecondsUntil(() => !brain.IsDead()), 0.2f);

        game.WaitUntilReady();
        Assert.Equal(20, Player.GetAimAngles().X, 0.5f);
        Assert.Equal(full, Weapon.GetCurrentClipAmmo());
        Assert.True(Input.PointerCaptured);
        game.RaiseScope();
        game.Fire();
        Assert.Equal(full - 1, Weapon.GetCurrentClipAmmo());
    }

    /// <summary>
    /// Measures from the moment the arms begin to reload until the clip is full, leaving out the
    /// time before the motion starts. A round must be missing when it is called, or the second
    /// condition would hold at once.
    /// </summary>
    static float SecondsOfReload(WholeGame game)
    {
        game.WaitUntil(() => IsUpperbodyAnimReloading(Arms), 1.5f);
        return game.SecondsUntil(() => Weapon.GetCurrentClipAmmo() == Weapon.GetClipCapacity());
    }
}
