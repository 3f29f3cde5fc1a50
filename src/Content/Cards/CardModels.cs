using Vaskel.Content.Characters;
using Vaskel.Content.Screens;
using Vaskel.Content.Weapons;

namespace Vaskel.Content;

/// <summary>What cards show: each thing a metre wide, centred, and turned to a camera that looks along z.</summary>
public static class CardModels
{
    const float Round = 20; // degrees by which things are turned to show their side

    static readonly Colour Dummy = new(0.56f, 0.57f, 0.58f);
    static readonly Bounds Frame = new(Vector3.Zero, new Vector3(0.56f));

    /// <summary>Perks and commodities, each named after its card.</summary>
    public static IEnumerable<SceneObject> Things() =>
        from thing in Medals.All().Concat(Valuables.All())
        let whole = Build.Merge(thing.Item2)
        select Fitted(thing.Item1, whole.Of(Surfaces.Polished), BoundsOf(whole));

    /// <summary>Each piece of gear under the name of its skin, on as much of a mannequin as it needs.</summary>
    public static IEnumerable<SceneObject> Gear()
    {
        var pieces = PlayerGear.Pieces().Where(piece => piece.Part != null).ToList();
        var plain = pieces
            .GroupBy(piece => piece.Slot)
            .ToDictionary(slot => slot.Key, slot => Frozen(slot.First().Part!));
        var head = BoundsOf(plain["Head"]);
        foreach (var (skin, slot, part) in pieces)
        {
            var piece = Frozen(part!);
            var own = BoundsOf(piece);
            var (with, focus) = slot switch
            {
                "Head" => (plain["Vest"], own with { Extents = own.Extents * 1.1f }),
                "Helmet" or "Face" => (OnDummy("Head", "Vest"), head.Including(own)),
                "Vest" => (OnDummy("Head", "Pads", "Suit"), own),
                "Suit" => (OnDummy("Vest", "Pads"), own),
                _ => (OnDummy("Head", "Vest", "Suit").Painted(_ => Dummy.Lit(0.5f)), own), // most pads are pale
            };
            var model = Fitted(skin, Build.Merge(piece, with), focus);
            var eye = Kit.Place("Eye");
            eye.Transform.SetParent(model.Transform, keepWorldPose: false);
            eye.Transform.LocalPosition = -Vector3.UnitZ * Cards.ModelDistance;
            model.Add<SkeletonMarker>().cameraPosition = eye.Transform;
            yield return model;
        }

        Shape OnDummy(params string[] slots) => Build.Merge([.. slots.Select(slot => plain[slot])]).Painted(_ => Dummy);
    }

    /// <summary>For the card's picture only, and lighter to stand out. Large cards show the weapon itself.</summary>
    [Wakes(typeof(MetaWeaponPart))]
    public static SceneObject Weapon(WeaponModel weapon)
    {
        var assembled = new SceneObject(weapon.Name);
        assembled.Add<MetaWeaponRoot>().ComposeWeapon(weapon.Templates(look: 0));
        var aslant = Build.Merge(Build.Merge(Frozen(assembled).Turned(pitch: -42)).Turned(yaw: 90));
        assembled.DestroyNow();
        return Fitted($"weapon{weapon.Name}", aslant.Painted(corner => corner.Colour.Lit(1.4f)), BoundsOf(aslant));
    }

    /// <summary>Seen from the opposite side to a card's window, since the light is on the opposite side too.</summary>
    public static Texture2D Picture(SceneObject model) =>
        Photo.Of(model, 200, 200, round: 180 - 2 * Round, up: 4, Frame);

    static SceneObject Fitted(string name, Shape shape, Bounds focus)
    {
        var centred = Build.Merge(shape.At(-focus.Centre));
        return Build.Object(name, centred.Scaled(1 / MathF.Max(focus.Size.X, focus.Size.Y)).Turned(yaw: 180 - Round));
    }

    static Bounds BoundsOf(Shape shape) => Bounds.Around([.. shape.Corners.Select(corner => corner.Position)]);

    static Shape Frozen(SceneObject model) =>
        new(
            from facet in Facet.AllOf(model)
            from point in new[] { facet.A, facet.B, facet.C }
            select new Corner(point.Place, point.Normal, new Colour(point.Colour.X, point.Colour.Y, point.Colour.Z))
        );
}
