/*
 * Lists what a mission sounds like in four groups: weapons, hits, people, and surroundings with
 * vehicles. Each entry is a function that yields a SoundEvent, got by passing a name and layers to
 * Placed or Flat, directly or through a helper. The helpers here give recurring shapes their form,
 * such as a shot with its echoes, continuous fire with its release, or an engine that follows a
 * parameter. Waves are passed along as functions, so the lists themselves don't spell out when
 * they are made.
 */
namespace Vaskel.Content.Sounds;

// What is heard in a mission.
public static partial class SoundCatalogue
{
    /// <summary>
    /// Shot and Burst without a prefix are the local functions below, which build events;
    /// Shots.Shot and Shots.Burst make the waves inside them. The spread entries matter because
    /// Automatic and Burst return several events for one weapon.
    /// </summary>
    static IEnumerable<Func<SoundEvent>> Weapons()
    {
        // These four sets of echoes are captured by Land, so the weapons share them and differ
        // only in echo volume and range. For the enemy's rifle, near is 30 and land 0.6, so its
        // open-country echo gets volume 0.45 within 60.
        var open = Answers(3, Shots.OpenTail);
        var town = Answers(3, Shots.TownTail);
        var valley = Answers(3, Shots.ValleyTail);
        var hall = Answers(3, Shots.HallTail);
        return
        [
            Shot("Wpn/PLR/Shot_Rifle", weight: 1, volume: 0.9f),
            Shot("Wpn/PLR/Shot_Heavy", weight: 1.6f, volume: 1),
            Shot("Wpn/PLR/Shot_Assault", weight: 0.8f, volume: 0.8f),
            Shot("Wpn/PLR/Shot_Shotgun", weight: 1.3f, volume: 0.95f),
            Shot("Wpn/PLR/Shot_Pistol", weight: 0.55f, volume: 0.7f),
            Placed("Wpn/PLR/Shot_Suppressed", 4, 150, [Any(3, Shots.Suppressed, 2.2f), .. Land(4, 0.2f)]),
            .. Automatic("Wpn/PLR/Shot_Auto", weight: 0.7f, volume: 0.8f, shotsASecond: 9),
            .. Automatic("Wpn/PLR/Shot_MachineGun", weight: 1, volume: 0.85f, shotsASecond: 5.5f),
            Shot("Wpn/PLR/Shot_HeavyPistol", weight: 0.9f, volume: 0.85f),
            Shot("Wpn/PLR/Shot_Slug", weight: 1.5f, volume: 0.95f),
            Shot("Wpn/NME/Shot_Rifle", weight: 0.9f, volume: 0.7f, near: 30, land: 0.6f),
            Shot("Wpn/NME/Shot_VaskelRifle", weight: 1.4f, volume: 0.9f, near: 70, land: 0.6f),
            .. Burst("Wpn/NME/Shot_MiniGun", Ingame, Loop(() => Shots.Burst(0.9f, shotsASecond: 14), 0.7f)),
            Spin("Wpn/NME/Shot_Chopper_MiniGunSpin"),
            Placed("Wpn/FlyBy", 3, 40, Any(4, Shots.FlyBy)).Apart(0.15f),
            Flat("Wpn/Foley/Bolt", Hands, Any(3, Handling.Bolt)),
            Flat("Wpn/Foley/Mag_Out", Hands, Any(2, Handling.MagazineOut)),
            Flat("Wpn/Foley/Mag_In", Hands, Any(2, Handling.MagazineIn)),
            Flat("Wpn/Foley/Rack", Hands, Any(3, Handling.Rack)),
            Flat("Wpn/Foley/Slide", Hands, Any(2, Handling.Release)),
            Flat("Wpn/Foley/Empty", Hands, Any(2, Handling.Empty)),
            Flat("Wpn/Foley/Gen_Rifle_Raise", Hands, Any(2, Handling.Raise, 0.5f)),
            Flat("Wpn/Foley/Gen_Rifle_Lower", Hands, Any(2, Handling.Lower, 0.5f)),
            Flat("Wpn/Foley/Gen_Scope_Click", Hands, Any(3, Handling.ScopeClick)),
            Flat("Wpn/Foley/Gen_Switch_Weapon", Hands, Any(2, Handling.Switch, 0.6f)),
        ];

        // A shot close by, and the echo of the surroundings.
        Func<SoundEvent> Shot(string name, float weight, float volume, float near = 20, float land = 1) =>
            Placed(name, near, 1200, [Any(4, take => Shots.Shot(take, weight), volume), .. Land(near, land)]);

        // The player's: a first shot that differs from burst to burst, and more of them until he lets go. His last shot in a
        // mission sounds alone, since nobody would end its loop.
        IEnumerable<Func<SoundEvent>> Automatic(string name, float weight, float volume, float shotsASecond)
        {
            // One call gives three events: the burst under the plain name, then _Release and
            // _Single. The same four takes open the burst at 0.7, the level of the loop that
            // follows, and serve the single shot at the weapon's own volume.
            var shots = Takes(4, take => Shots.Shot(take, weight));
            // The loop starts with a shot, so it waits one interval to bring the second round in
            // on the beat: about 0.11 s at 9 shots a second, 0.18 s at 5.5.
            var more = Loop(() => Shots.Burst(weight, shotsASecond), 0.7f).After(1 / shotsASecond);
            return
            [
                .. Burst(name, Hands, Any(shots, 0.7f), more),
                Placed(name + "_Single", 20, 1200, [Any(shots, volume), .. Land(20)]),
            ];
        }

        // Continuous fire with the echo that it keeps up, and the tail that follows when it stops. That must be at once, or
        // a round would be heard that wasn't fired.
        IEnumerable<Func<SoundEvent>> Burst(string name, string group, params Func<SoundLayer>[] shots) =>
            [
                Placed(
                        name,
                        20,
                        1200,
                        [
                            .. shots,
                            Rolling("Default", 1400, 0.7f),
                            Rolling("Town", 2500, 1),
                            Rolling("Valley", 1300, 0.95f),
                            Rolling("Hall", 2200, 1),
                        ]
                    )
                    .Stopping(0.012f)
                    .With(posted => posted.group = group),
                Placed(name + "_Release", 20, 1200, Land(20)),
            ];

        // The four names used with this must match those in Land, or the echo under the fire and
        // the tail after it would belong to different places. A lower cutoff makes the roll
        // duller, as in the valley with 1300 against the town's 2500.
        Func<SoundLayer> Rolling(string surroundings, float cutoff, float volume) =>
            In(surroundings, Loop(() => Shots.Rolling(cutoff), volume).Within(40));

        // The echo carries further than the shot, which tells the player how far away it was.
        Func<SoundLayer>[] Land(float near, float volume = 1) =>
            [
                In("Default", Any(open, 0.75f * volume).Within(2 * near)),
                In("Town", Any(town, 0.85f * volume).Within(2 * near)),
                In("Valley", Any(valley, 0.85f * volume).Within(2 * near)),
                In("Hall", Any(hall, 0.75f * volume).Within(2 * near)),
            ];
    }

    /// <summary>
    /// Plate and Bell go straight to Placed and so don't get the spacing of 0.04 that Impact gives
    /// the others. Impact also puts Hit/ before the name, so pass it only the last part. Metal is
    /// the plate's sound at half the second argument, cut to half a second so that it stays short.
    /// </summary>
    static IEnumerable<Func<SoundEvent>> Hits() =>
        [
            Placed("Hit/Plate", 25, 900, Any(3, take => Impacts.Plate(take, 1), 2)), // heard over the shot that hit it
            Placed("Hit/Bell", 40, 1500, Once(Impacts.Bell)),
            Impact("Metal", 6, 200, Any(3, take => Impacts.Plate(take, 0.5f).Cut(0, 0.5f).Dying(0.5f))),
            Impact("Ricochet", 6, 200, Any(4, Impacts.Ricochet)),
            Impact("Dirt", 5, 150, Any(3, Impacts.Dirt)),
            Impact("Stone", 5, 150, Any(3, Impacts.Stone)),
            Impact("Wood", 5, 150, Any(3, Impacts.Wood)),
            Impact("Glass", 6, 200, Any(2, Impacts.Glass)),
            Impact("Water", 8, 250, Any(3, Impacts.Water)),
            Impact("Flesh", 60, 600, Any(3, Impacts.Flesh)),
            Placed("Explosion/Barrel", 30, 900, Any(2, take => Shots.Explosion(take, 1))),
            Flat("Explosion/Barrel_KILLCAM", IngameHud, Once(() => Shots.Explosion(3, 1).Faster(0.6f))),
        ];

    /// <summary>What a bullet hits. The pellets of one shot sound as one, or they would drown it.</summary>
    static Func<SoundEvent> Impact(string on, float near, float far, Func<SoundLayer> layer) =>
        Placed($"Hit/{on}", near, far, layer).Apart(0.04f);

    /// <summary>
    /// The steps come from the values of Ground, so a new value gets its event without a change
    /// here, but Steps.Step must be able to make it and the event name follows the enum's. The feet
    /// pass 1 and 2 to shift their takes. The player's death adds 9, so that he doesn't repeat the
    /// cry an enemy has with the same take.
    /// </summary>
    static IEnumerable<Func<SoundEvent>> People() =>
        [
            Footstep("Foley/FS_PLR_L", 1),
            Footstep("Foley/FS_PLR_R", 2),
            .. Enum.GetValues<Ground>()
                .Select(ground =>
                    Placed($"Foley/Step_{ground}", 2, 45, Any(4, take => Steps.Step(ground, take))).Apart(0.06f)
                ),
            Placed("Foley/BodyFall", 5, 120, Any(3, Impacts.BodyFall)),
            Placed("NSV/NME_Hurt", 8, 250, Any(4, Voices.Hurt, 0.6f)).Apart(0.12f),
            Placed("NSV/NME_Die", 8, 250, Any(4, Voices.Die, 0.6f)).Apart(0.12f),
            Placed("NSV/NME_Shout", 40, 600, Any(4, Voices.Shout)), // across a valley
            Flat("NSV/PLR_Takehit", IngameHud, Any(3, take => Voices.Hurt(take) + Impacts.Flesh(take) * 0.7f)),
            Flat("NSV/PLR_Die", IngameHud, Any(2, take => Voices.Die(take + 9))),
            // As soon as the shot doesn't drown it.
            Flat("VO/Kill_Text", IngameHud, Once(() => Interface.Chime("D5:1 A5:2"), 0.6f).After(0.15f)).Apart(0.12f),
        ];

    /// <summary>
    /// The town's waves last 22, 17 and 37 s. These share no factor, so looped side by side they
    /// line up again only after 13,838 s; lengths with a common factor repeat sooner. The front end
    /// uses Flat because Ambience would put it in the Ingame group.
    /// </summary>
    static IEnumerable<Func<SoundEvent>> Surroundings() =>
        [
            Flat(
                "Amb/Frontend",
                Menus,
                [.. Around(() => Nature.Wind(20, 3), 0.4f), .. Around(() => Nature.Insects(11, 4), 0.5f)]
            ),
            Ambience(
                "Amb/Town",
                Around(() => Nature.Wind(22, 5), 0.5f),
                Around(() => Nature.Leaves(17, 1), 0.4f),
                Around(() => Nature.Birds(37, 6), 0.4f)
            ),
            Ambience("Amb/Dry", Around(() => Nature.Wind(26, 7), 0.5f), Around(() => Nature.Insects(13, 8), 0.8f)),
            Ambience("Amb/Rain", Around(() => Nature.Rain(12, 1), 0.7f), Around(() => Nature.Wind(18, 9), 0.3f)),
            Ambience("Amb/Water", Around(() => Nature.Water(14, 1), 0.5f), Around(() => Nature.Wind(23, 10), 0.3f)),
            Placed("Veh/Car", 10, 300, Driven(() => Engines.Motor(2, 46))),
            Placed("Veh/Truck", 12, 350, Driven(() => Engines.Motor(2, 27))),
            Placed("Veh/Boat", 12, 350, Driven(() => Engines.Motor(2, 34), 0.35f)), // the player may ride in it
            Placed("Veh/Helicopter", 30, 900, Loop(() => Engines.Helicopter(3))),
            Placed("Veh/Fire", 20, 400, Loop(() => Nature.Fire(9, 3))),
        ];

    /// <summary>The sound of a mission's surroundings, all around the player.</summary>
    static Func<SoundEvent> Ambience(string name, params IEnumerable<Func<SoundLayer>>[] parts) =>
        Flat(name, Ingame, [.. parts.SelectMany(part => part)]).Stopping(0.5f);

    /// <summary>Spins up, loops, and spins down when the game stops it.</summary>
    static Func<SoundEvent> Spin(string name) =>
        () =>
        {
            // Placed returns a function, so the last brackets call it to get the event itself,
            // whose sequence can then be set. The speeds meet at the joints: the first part ends
            // at 1, the loop stays at 1 and the last part starts from 1.
            var spin = Placed(
                name,
                15,
                500,
                Once(() => Engines.Spin(0.9f, 0.1f, 1)),
                Loop(() => Engines.Spin(1, 1, 1)),
                Once(() => Engines.Spin(1.6f, 1, 0.05f).Swelling(0.01f, 1.2f))
            )();
            // As a sequence the layers take turns in the order given above, so that order must
            // stay: up, loop, down.
            spin.sequence = true;
            return spin;
        };

    /// <summary>Soft steps that get louder as the player walks faster.</summary>
    static Func<SoundEvent> Footstep(string name, int foot) =>
        Flat(
            name,
            Ingame,
            () =>
            {
                // The layer is made here, not just described, because its parameter and curve have
                // to be set on the object. The curve is a straight line: FS_BLEND at 0 gives 0.4,
                // at 0.5 gives 0.7 and at 1 the full value.
                var step = Any(4, take => Steps.Step(Ground.Earth, take + foot), 0.5f)();
                (step.parameter, step.volumeBy) = ("FS_BLEND", KeyframeCurve.Linear((0, 0.4f), (1, 1)));
                return step;
            }
        );

    /// <summary>An engine that speeds up with the vehicle.</summary>
    static Func<SoundLayer> Driven(Func<Wave> make, float volume = 0.75f) =>
        () =>
        {
            // A vehicle at rest still runs, at 0.7 of the pitch; Speed at 0.5 gives 1.025 and at 1
            // gives 1.35. The curve's points cover Speed from 0 to 1.
            var motor = Loop(make, volume)();
            (motor.parameter, motor.pitchBy) = ("Speed", KeyframeCurve.Linear((0, 0.7f), (1, 1.35f)));
            return motor;
        };
}
