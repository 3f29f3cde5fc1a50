using Vaskel.Content.Characters;

namespace Vaskel.Content.Weapons;

/// <summary>A hand that closes round something.</summary>
/// <param name="Place">The middle of the thing that it holds.</param>
/// <param name="Fingers">Where the fingers would point if they were stretched.</param>
/// <param name="Palm">Where the palm faces.</param>
/// <param name="Thumb">Where the thumb points.</param>
/// <param name="Curl">0 for stretched fingers, 1 for a fist.</param>
/// <param name="Index">The same for the index finger alone.</param>
public readonly record struct Grasp(
    Vector3 Place,
    Vector3 Fingers,
    Vector3 Palm,
    Vector3 Thumb,
    float Curl,
    float Index
)
{
    static readonly string[] fingers = ["Index", "Middle", "Ring", "Little"];

    public static Grasp Blended(Grasp from, Grasp to, float share) =>
        new(
            Blend.Linear(from.Place, to.Place, share),
            Blend.Linear(from.Fingers, to.Fingers, share),
            Blend.Linear(from.Palm, to.Palm, share),
            Blend.Linear(from.Thumb, to.Thumb, share),
            Blend.Linear(from.Curl, to.Curl, share),
            Blend.Linear(from.Index, to.Index, share)
        );

    public Grasp Moved(Vector3 by) => this with { Place = Place + by };

    /// <summary>The hand on its way, a little off and half open.</summary>
    public Grasp Loosened(Vector3 by) => Moved(by) with { Curl = 0.3f, Index = 0.2f };

    /// <summary>The same grasp on a thing in this pose.</summary>
    public Grasp On(TransPosRot thing) =>
        this with
        {
            Place = thing.PointToWorld(Place),
            Fingers = Vector3.Transform(Fingers, thing.rot),
            Palm = Vector3.Transform(Palm, thing.rot),
            Thumb = Vector3.Transform(Thumb, thing.rot),
        };

    /// <summary>Where the wrist has to be. At rest a hand hangs with the fingers down and the palm inwards.</summary>
    public TransPosRot Wrist(BodySide side)
    {
        var turn = Rotation.Looking(Vector3.Cross(Palm, Fingers) * side.Sign(), -Fingers);
        return new TransPosRot(
            Place - Vector3.Transform(new Vector3(-0.02f * side.Sign(), -0.088f, 0.016f), turn),
            turn
        );
    }

    public void Close(Pose pose, BodySide side)
    {
        var inwards = -side.Sign();
        foreach (var finger in fingers)
        {
            var curl = finger == "Index" ? Index : Curl;
            pose.Turn(side.Bone($"{finger}_1"), 0, 0, inwards * 78 * curl * curl);
            pose.Turn(side.Bone($"{finger}_2"), 0, 0, inwards * 88 * curl);
            pose.Turn(side.Bone($"{finger}_3"), 0, 0, inwards * 50 * curl);
        }
        var atRest = GlovedArms.Span(side.Bone("Thumb_1"), side.Bone("Thumb_2"));
        pose.Turn(side.Bone("Thumb_1"), Rotation.Between(atRest, Wrist(side).DirectionToLocal(Thumb)));
        pose.Turn(side.Bone("Thumb_3"), 0, 0, inwards * 22);
    }
}
