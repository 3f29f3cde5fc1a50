using Vaskel.Content.Scenarios;

namespace Vaskel.Content;

/// <summary>The terrace in front of the castle's gate, from which the whole valley can be watched.</summary>
public static class Castle
{
    public const float Floor = 30.2f;

    public static readonly Site Site = new(Stands.TerraceMiddle, 0, _ => Floor);

    /// <summary>A ledge on the mountain behind the castle.</summary>
    public static readonly Place Crag = new Place(ValleyGround.Land.At(Stands.Crag)).LookingAt(Site.Point(0, 0, 2));

    /// <summary>On two sides of the alarm bell.</summary>
    public static readonly Place Bell = Site.At(13.2f, -3.6f, 60),
        BesideBell = Site.At(12.4f, -1, 120);

    public static readonly Place Corner = Site.At(-15.5f, -6.5f, 190);
    public static readonly Place Fire = Site.At(-5.5f, -0.5f, 110);
    public static readonly Place Gate = Site.At(-0.5f, 6);
    public static readonly Place Rim = Site.At(-7, -6.6f, 170);
    public static readonly Place Tents = Site.At(-13, -2, 100);
    public static readonly Place Tower = Site.At(-9.6f, 5.6f, 200, up: 10.1f);
}
