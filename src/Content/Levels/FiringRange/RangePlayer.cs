/*
 * Builds the marksman round a given rifle and connects his components. Make first prepares the
 * rifle, then builds the whole object, and only then fills in the references, since these are
 * looked up among the finished components and children. Children are found by name, so the names
 * used here must match those that ScopePicture and Shots give their objects.
 */
using Vaskel.Content.Effects;
using Vaskel.Content.Weapons;

namespace Vaskel.Content;

/// <summary>The marksman at the shooting position, with what a shot needs.</summary>
static class RangePlayer
{
    public static SceneObject Make(SceneObject rifle)
    {
        // The originals of what each shot shows; only their copies are seen.
        var effects = Build.Object(
            "Effects",
            Shots.MuzzleFlash(),
            Shots.Dust(),
            Shots.Sparks(),
            Shots.Blood(),
            Shots.Splash(),
            Shots.Hole()
        );
        // Hides all the originals at once through their parent; Effect still looks them up below
        // it.
        effects.Active = false;
        TakeInHand(rifle);
        var player = Build.Object(
            "Marksman",
            Build.With<Camera>(camera =>
            {
                camera.IsMain = true;
                // The same distance as in Daylight's settings, well beyond the farthest clouds,
                // which stand 2000 metres forward.
                camera.Far = 5000;
            }),
            Build.With<SceneRoot>(root => root.sceneRootName = FiringRange.Name),
            Build.With<DRCS>(),
            Build.With<HitMarks>(),
            Build.With<ControlsHint>(hint =>
                hint.lines = ["Drag to look round", "Right click for the scope", "Wheel to zoom", "Click to fire"]
            ),
            Build.With<ShotEffects>(),
            Build.With<RangeMarksman>(),
            Build.Object("Ears", Build.With<AudioListener>()),
            rifle,
            ScopePicture.Make(),
            ScopePicture.Point(),
            effects
        );
        var marksman = player.Get<RangeMarksman>()!;
        marksman.eyes = player.Get<Camera>();
        marksman.effects = player.Get<ShotEffects>();
        marksman.hint = player.Get<ControlsHint>();
        marksman.ears = player.Transform.Find("Ears");
        // Looked up by the rifle's own name, so that any rifle can be handed in.
        marksman.rifle = player.Transform.Find(rifle.Name);
        marksman.scope = player.Transform.Find("Scope picture");
        marksman.point = player.Transform.Find("Point");
        marksman.shotSound = "Wpn/PLR/Shot_Rifle";
        marksman.surroundingsSound = "Amb/Island";
        var shown = player.Get<ShotEffects>()!;
        shown.marks = player.Get<HitMarks>();
        shown.flash = Effect("Muzzle flash");
        shown.dust = Effect("Dust");
        shown.sparks = Effect("Sparks");
        shown.blood = Effect("Blood");
        shown.splash = Effect("Splash");
        shown.hole = Effect("Bullet hole");
        // The height at which FiringRange lays the water, so that splashes fit the surface seen.
        shown.waterLevel = Valley.WaterLevel;
        // The camera sits on this object itself, so this is the height of the eyes. The origin is
        // also where RangeGround makes the ground finest.
        player.Transform.LocalPosition = new Vector3(0, Valley.PositionHeight + 1.6f, 0);
        return player;

        SceneObject Effect(string name) => player.Transform.Find($"Effects/{name}")!.SceneObject;
    }

    static void TakeInHand(SceneObject rifle)
    {
        var hand = Build.Object("Hand", Hands.Supporting(0.3f, -0.047f, 0.046f, Cloth.Leather, Cloth.OliveDrab));
        // Has to come before the loop, which reaches only what is below the rifle, so that the
        // hand loses its shadow too.
        hand.Transform.SetParent(rifle.Transform, keepWorldPose: false);
        // Inactive parts are included, so that they cast no shadow if they are shown later.
        foreach (var part in rifle.GetAllBelow<Renderer>(includeInactive: true))
            part.ShadowCasting = ShadowCasting.Off; // the eye is too close to see more than their edges
    }
}
