using Vaskel.Content.Scenarios;

namespace Vaskel.Content;

/// <summary>The old fire tower on the near bank of the river, 120 metres from the market's fountain.</summary>
public static class Lookout
{
    /// <summary>Metres above the water.</summary>
    public const float Floor = 28.4f;

    public const float Facing = -11;

    public static readonly Vector2 Foot = new(46, 148);

    /// <summary>Behind the sandbags, looking down at the market.</summary>
    public static readonly Place Platform = new(new(Foot.X, Floor, Foot.Y), Facing, Pitch: 11);
}
