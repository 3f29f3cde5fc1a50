/*
 * Makes four templates and packs each under its own name. The cabinet, the dummy and the plate are
 * targets that share one scheme, set up in Stages: a timeline rests in "Idle" during its first
 * half second, and "Dead" runs from second 1 to 6. Every track therefore has to show the whole
 * object before second 1 and the destroyed one after it. The dummy and the plate get there through
 * Falling, which tips them over, while the cabinet swaps its parts. The charge is a plain object
 * without a timeline.
 */
using Ulvar;
using Vaskel.Content.Characters;
using Vaskel.Content.Effects;
using Vaskel.Content.Screens;

namespace Vaskel.Content;

/// <summary>The targets that the dam's missions spawn, and what its sappers carry.</summary>
sealed class DamThings() : Pack("dam-things")
{
    public override void Fill(PackWriter pack)
    {
        // The template's name becomes part of its path, so renaming an object below also moves its
        // asset.
        foreach (var template in (SceneObject[])[Cabinet(), Dummy(), Plate(), Charge()])
            pack.Add("DamThings.bundle", $"Assets/Content/Things/{template.Name}.prefab", template);
    }

    /// <summary>Feeds the radar, and blows up when shot.</summary>
    static SceneObject Cabinet()
    {
        var blast = Explosions.Blast();
        blast.Get<DestroyDelayed>()!.destroyOnTimeout = false; // the cabinet is used again in a later attempt
        // Kept in a variable because the same box is both drawn and used as the solid shape.
        var body = Build.Box(1.5f, 1.7f, 0.9f, Enamel.Red, bevel: 0.04f);
        var whole = Build.Object(
            "Whole",
            body,
            Winter.Cap(1.6f, 1, 0.14f).At(y: 1.7f),
            Build.Side(Enamel.Yellow, new(0.35f, 0.9f, 0.46f), new(0, 1.5f, 0.46f), new(-0.35f, 0.9f, 0.46f)),
            Build.Several(3, i => Build.Pane(1.1f, 0.07f, Steel.Black).At(0, 0.25f + i * 0.17f, 0.46f)),
            Build.Solid(body),
            Build.MadeOf("Metal")
        );
        // The bend scales each point by a factor that grows with its height. At the bottom the
        // factor is 1, so the box keeps its footprint; at the top, 0.7 up, it lies between 0.79
        // and 1.21, depending on X and Z, and the box looks crumpled.
        var burnt = Build.Object(
            "Burnt",
            Build
                .Box(1.5f, 0.7f, 0.9f, Steel.Black)
                .Bent(place => place * (1 + 0.3f * MathF.Sin(place.X * 3 + place.Z * 7) * place.Y)),
            Build.Cylinder(1.8f, 0.03f, Steel.Gun, 7),
            ChimneySmoke.Make().Turned(pitch: -90)
        );
        // The tracks meet at second 1, where "Dead" begins: the whole cabinet goes as the burnt
        // one and the blast appear. The blast is over at 5.5, before "Dead" pauses at 6, so that
        // it doesn't hang in the paused picture.
        return Stages(
            "Cabinet",
            [whole, burnt, Build.Object("Blast", blast.Turned(pitch: -90).At(y: 0.8f))],
            Timeline.Track("Whole", 0, 1),
            Timeline.Track("Burnt", 1),
            Timeline.Track("Blast", 1, 5.5f)
        );
    }

    /// <summary>A ranger's kit, stuffed with straw: it looks the same, but is as cold as the ice.</summary>
    static SceneObject Dummy()
    {
        // The pose is the first moment of the watch animation. The rifle and the turned bones must
        // be in place before the facets are read below, since these are taken as the ranger stands
        // then.
        var (ranger, pose) = (Highlanders.Ranger.ToTemplate("Ranger"), Armed.Watch().At(0));
        Armed.Equip(ranger, ServiceRifle.Make(Steel.Black));
        foreach (var bone in Skeleton.Plan)
            Skeleton.In(ranger, bone.Name).LocalRotation = pose.TurnOf(bone.Name);
        // Turns the posed figure into one fixed shape, three corners to a facet. Only the first
        // three components of each colour are carried over; the fourth is left behind.
        var stuffed = new Shape(
            Facet
                .AllOf(ranger)
                .SelectMany(facet => (Facet.Point[])[facet.A, facet.B, facet.C])
                .Select(point => new Corner(
                    point.Place,
                    point.Normal,
                    new(point.Colour.X, point.Colour.Y, point.Colour.Z)
                ))
        );
        return Falling(
            "Dummy",
            stuffed,
            Build.SmallParts(0.08f),
            Build.Solid(Build.Box(0.5f, 1.85f, 0.35f, default)),
            Build.MadeOf("Dirt")
        );
    }

    /// <summary>
    /// The three discs share a centre and are 0.05, 0.06 and 0.07 thick, so each smaller one stands
    /// out a centimetre from the one behind it and isn't hidden. Only the largest is solid; the
    /// post is not.
    /// </summary>
    static SceneObject Plate()
    {
        var disc = Build.Cylinder(0.55f, 0.05f, Enamel.Orange, 14).Turned(pitch: 90).At(y: 1.5f);
        return Falling(
            "Plate",
            Build.Box(0.08f, 1.2f, 0.06f, Steel.Gun).At(z: -0.04f),
            disc,
            Build.Cylinder(0.34f, 0.06f, Enamel.White, 14).Turned(pitch: 90).At(y: 1.5f),
            Build.Cylinder(0.15f, 0.07f, Enamel.Red, 10).Turned(pitch: 90).At(y: 1.5f),
            Build.Solid(disc),
            Build.MadeOf("Bell")
        );
    }

    /// <summary>
    /// The offset (i - 1) × 0.1 sets the three sticks side by side at -0.1, 0 and 0.1, and the box
    /// lies across their middle.
    /// </summary>
    static SceneObject Charge() =>
        Build.Object(
            "Charge",
            Build.Several(
                3,
                i => Build.Cylinder(0.05f, 0.3f, Cloth.Red, 6).Turned(pitch: 90).At((i - 1) * 0.1f, 0.05f, -0.15f)
            ),
            Build.Box(0.32f, 0.12f, 0.06f, Steel.Black)
        );

    /// <summary>Something that stands until it is shot, and then falls backwards.</summary>
    static SceneObject Falling(string name, params Part[] parts) =>
        Stages(
            name,
            [Build.Object("Upright", parts)],
            Timeline
                .Track("Upright")
                .Angles(
                    (0, default),
                    (1, default),
                    (1.25f, new(-30, 0, 0)),
                    (1.5f, new(-87, 0, 0)),
                    (1.62f, new(-80, 0, 0)),
                    (1.75f, new(-87, 0, 0))
                )
        );

    /// <param name="tracks">The object is whole for the first second, and destroyed from then on.</param>
    static SceneObject Stages(string name, Part[] parts, params TimelinePart[] tracks) =>
        Build.Object(
            name,
            Build.Object(
                "Stages",
                [
                    .. parts,
                    Build.Timeline(
                        7,
                        plays: "Idle",
                        [
                            .. tracks,
                            Timeline.Range("Idle", 0, 0.5f, TimelineRange.EndAction.Pause),
                            Timeline.Range("Dead", 1, 6, TimelineRange.EndAction.Pause),
                        ]
                    ),
                ]
            )
        );
}
