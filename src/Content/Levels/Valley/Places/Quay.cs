using Vaskel.Content.Scenarios;

namespace Vaskel.Content;

/// <summary>The fishermen's quay behind the houses on the lake.</summary>
public static class Quay
{
    public const float Floor = 2.05f;

    public static readonly Site Site = new(Stands.QuayMiddle, 90, _ => Floor);

    /// <summary>A hut on stilts in the middle of the lake.</summary>
    public static readonly Place EelHut = new Place(new(Stands.EelHut.X, 6, Stands.EelHut.Y)).LookingAt(
        Site.Point(0, 0)
    );

    public static readonly Place Steps = Site.At(0, -4.4f);
    public static readonly Place Nets = Site.At(-9, 2.2f, 10);
    public static readonly Place Catch = Site.At(8.2f, 2.4f, 60);

    /// <summary>Behind the sheds at the quay's two ends.</summary>
    public static readonly Place LeftEnd = Site.At(-25, 4.6f, 90),
        RightEnd = Site.At(25, 4.6f, -90);

    /// <summary>On the open way along the quay, this many metres to the right of the steps.</summary>
    public static Place Along(float right) => Site.At(right, -1.6f, right < 0 ? 90 : -90);
}
