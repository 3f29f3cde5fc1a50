using Vaskel.Content.Scenarios;

namespace Vaskel.Content;

/// <summary>Where two marksmen lie in wait for each other across the lake.</summary>
public static class Lakeside
{
    /// <summary>Two places on the fishermen's quay, two on the meadow north of the water.</summary>
    public static readonly Place[] TownShore =
    [
        OnQuay(Stands.TownShore[0]),
        OnQuay(Stands.TownShore[1]),
        OnLand(Stands.TownShore[2]),
        OnLand(Stands.TownShore[3]),
    ];

    /// <summary>One place by the river's mouth, three on the slope.</summary>
    public static readonly Place[] MountainShore = Array.ConvertAll(Stands.MountainShore, OnLand);

    /// <summary>Between the hides on the slope, where the cliffs end.</summary>
    public static readonly Vector3 BelowTheCastle = new(-202, 12, 384);

    static Place OnQuay(Vector2 place) => new(new(place.X, Quay.Floor, place.Y));

    static Place OnLand(Vector2 place) => new(ValleyGround.Land.At(place));
}
