using Vaskel.Content.Scenarios;

namespace Vaskel.Content;

/// <summary>The bridge, and the street that leads from it to the market. Its middle is the origin.</summary>
public static class TollBridge
{
    public static readonly Site Site = new(
        Valley.Crossing.Place,
        float.RadiansToDegrees(MathF.Atan2(Valley.Crossing.Direction.X, Valley.Crossing.Direction.Y)),
        place =>
            Valley.Road.From(place).Distance < 3.5f && Vector2.Distance(place, Valley.Crossing.Place) < 20
                ? Valley.BridgeHeight + 0.06f
                : ValleyGround.Land.At(place).Y
    );

    /// <summary>Has the same origin, but runs along the street, which bends a little at the bridge's end.</summary>
    public static readonly Site Street = AlongTheStreet();

    /// <summary>A hunter's high seat in the meadow, in line with the street.</summary>
    public static readonly Place HighSeat = new Place(new(Stands.HighSeat.X, 14, Stands.HighSeat.Y)).LookingAt(
        Site.Point(0, 14)
    );

    /// <summary>Behind the sandbags on the bridge.</summary>
    public static readonly Place Barricade = Site.At(0, 7, -7);

    // Where the toll is taken on the bridge.
    public static readonly Place Booth = Site.At(1.7f, 10.5f, -100);
    public static readonly Place Barrier = Site.At(-0.3f, 4, 20);
    public static readonly Place Parapet = Site.At(-1.8f, 0.5f, -90);
    public static readonly Place Queue = Site.At(-1.7f, -3, 30);

    /// <summary>Behind the things that stand in the street when the town is closed off.</summary>
    public static readonly Place[] Cover =
    [
        Street.At(-2.2f, 26.2f),
        Street.At(2.3f, 30.2f),
        Street.At(-2.1f, 36.6f),
        Street.At(2.2f, 42.2f),
    ];

    /// <summary>Behind the sandbags on the bank, one on each side of the last houses.</summary>
    public static readonly Place[] OutOfTheStreet = [Street.At(-6.5f, 22.4f), Street.At(6.5f, 22.4f)];

    /// <summary>Behind the last houses of the street, where the market begins.</summary>
    public static readonly Place[] Corners = [Street.At(-6.5f, 58, 120), Street.At(6.5f, 63, -120)];

    /// <summary>The middle of the road, this many metres towards the town.</summary>
    public static Place Road(float forward, float facing = 180) =>
        Site.At(0, forward, facing) with
        {
            Position = OnRoad(Valley.Road.From(Site.Flat(0, forward)).Nearest),
        };

    /// <summary>The road beyond the bridge, where it passes nearest to a place.</summary>
    public static Place RoadNear(float x, float z, float facing) =>
        new(OnRoad(Valley.Road.From(new(x, z)).Nearest), facing);

    static Site AlongTheStreet()
    {
        var (near, far) = (Road(22).Position, Road(55).Position);
        var origin = near - (far - near).Normalised() * 22;
        return Site with { Origin = new(origin.X, origin.Z), Facing = Bearing.Yaw(far - near) };
    }

    static Vector3 OnRoad(Vector2 place) => new(place.X, Site.Height(place), place.Y);
}
