namespace Vaskel.Content;

/// <summary>The marksman's positions in the valley, and his targets. Land and trees leave room for them.</summary>
static class Stands
{
    public const float FarmHeight = 9;
    public const float FarmRadius = 21;

    public static readonly Vector2 HighSeat = new(-6, 106);
    public static readonly Vector2 Fold = new(-163, 125);
    public static readonly Vector2 Crag = new(-252, 402);
    public static readonly Vector2 EelHut = new(-148, 306);

    public static readonly Vector2 Farm = new(-106, 178);
    public static readonly Vector2 TerraceMiddle = new(-206, 457);
    public static readonly Vector2 QuayMiddle = new(-77.5f, 318);

    /// <summary>Duels are fought across the lake, each from a place on one shore to a place on the other.</summary>
    public static readonly Vector2[] TownShore = [new(-81, 336), new(-81, 300), new(-95, 391), new(-130, 409)],
        MountainShore = [new(-126, 246), new(-238, 340), new(-228, 366), new(-205, 402)];

    /// <summary>The stands that lie on slopes, with the heights of their floors.</summary>
    public static readonly (Vector2 Place, float Height)[] Ledges =
    [
        (Fold, 24),
        (Crag, 49),
        (MountainShore[1], 10),
        (MountainShore[2], 6.5f),
        (MountainShore[3], 4.4f),
    ];

    static readonly (Vector2 From, Vector2 To, float Width)[] views =
    [
        (HighSeat, new(10, 190), 16),
        (HighSeat, new(-60, 118), 10),
        (new(22, 200), new(44, 245), 4), // the way of the boss's truck
        (Farm, new(-100, 112), 9),
        (Fold, Farm, 26),
        (Crag, TerraceMiddle, 22),
        (EelHut, QuayMiddle, 32),
        .. from here in TownShore from there in MountainShore select (here, there, 2f),
        .. from here in TownShore from there in MountainShore select (there, here, 2f),
    ];

    /// <summary>Whether a tree here would hide something. A view widens from its stand to its full width.</summary>
    public static bool IsInView(Vector2 place) =>
        Array.Exists(
            views,
            view =>
            {
                var (way, off) = (view.To - view.From, place - view.From);
                var share = Vector2.Dot(off, way) / way.LengthSquared();
                return share is > -0.06f and < 1.12f && (off - way * share).Length() < 5 + view.Width * share;
            }
        );
}
