using Vaskel.Content.Scenarios;

namespace Vaskel.Content;

/// <summary>The farm below the western slope, in whose yard the Tollkeepers keep their fuel.</summary>
public static class Farm
{
    public static readonly Site Site = new(Stands.Farm, 47, place => ValleyGround.Land.At(place).Y);

    /// <summary>A ledge on the slope.</summary>
    public static readonly Place Fold = new Place(ValleyGround.Land.At(Stands.Fold)).LookingAt(Site.Point(0, 0));

    /// <summary>Behind sandbags in front of the barn, looking down the track.</summary>
    public static readonly Place BarnDoor = Site.At(-4, 8, 143) with { Pitch = -3 };

    /// <summary>Where the drums stand. No drum's blast reaches the next.</summary>
    public static readonly Place Pump = Site.At(-10, -1),
        Trailer = Site.At(10, 0),
        Tank = Site.At(0, 7.5f);

    /// <summary>Behind the bales and walls by the gate, for people who attack the barn.</summary>
    public static readonly Place[] ByTheGate =
    [
        Site.At(5, -15.4f, -20),
        Site.At(10.4f, -10.2f, -40),
        Site.At(16, -6.4f, -55),
        Site.At(2.6f, -8.8f, -20),
        Site.At(19.5f, -13.5f, -45),
    ];

    /// <summary>Where a truck from the west shows over the yard's edge, and where it leaves the road for the track.</summary>
    public static readonly Place OnTheRoad = new(ValleyGround.Land.At(new Vector2(-120, 91)), 64),
        TurnOff = new(ValleyGround.Land.At(new Vector2(-98, 107)), 10);

    /// <summary>The middle of the track, this many metres before it ends in the yard.</summary>
    public static Place Track(float metres, float right = 0)
    {
        var (place, along) = Valley.FarmTrack.After(Valley.FarmTrack.Length - metres);
        return new(
            ValleyGround.Land.At(place + new Vector2(along.Y, -along.X) * right),
            float.RadiansToDegrees(MathF.Atan2(along.X, along.Y))
        );
    }
}
