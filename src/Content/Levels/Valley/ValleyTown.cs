/*
 * Lays out the town once, in the constructor, and builds its parts when Houses is read. Each house
 * goes through Add, which also enters a circle for it in taken. Line tests that list before it
 * adds a house, so the market's fixed houses have to come before the lanes; Add itself tests
 * nothing. Washing reads the finished list to find where a lane has houses on both sides.
 */
namespace Vaskel.Content;

/// <summary>The town by the river: a market behind the bridge, a church, lanes to the lake and up the hill.</summary>
sealed class ValleyTown
{
    static readonly Paint blue = new(Plaster.Cream, RoofTile.Red, Cloth.Blue);
    static readonly Paint green = new(Plaster.White, RoofTile.Orange, Foliage.Pine);
    static readonly Paint brown = new(Plaster.Ochre, RoofTile.Red, Wood.Dark);
    static readonly Paint rose = new(Plaster.Rose, RoofTile.Brown, Cloth.White);
    static readonly Paint sage = new(Plaster.Sage, RoofTile.Orange, Plaster.White);
    static readonly Paint stone = new(Stone.Light, RoofTile.Brown, Wood.Plain) { IsBare = true };

    // Copies of the same house are drawn together.
    readonly SceneObject blueCottage = TownHouses.Cottage(blue);
    readonly SceneObject greenCottage = TownHouses.Cottage(green);
    readonly SceneObject narrowHouse = TownHouses.Narrow(rose);
    readonly SceneObject wideHouse = TownHouses.Wide(green);
    readonly SceneObject barn = TownHouses.Barn(stone);
    readonly SceneObject shed = TownHouses.Shed(stone);

    readonly Ground ground;
    readonly List<Part> houses = [];
    /// <summary>
    /// A house's radius is half its width. The castle and the chapel are entered after the lanes
    /// are filled, so they bind only later calls of IsFree.
    /// </summary>
    readonly List<(Vector2 Place, float Radius)> taken = [];

    public ValleyTown(Ground ground)
    {
        this.ground = ground;
        AddMarket();
        AddLanes();
        AddFarm();
        taken.Add((Valley.Castle, 20));
        taken.Add((Valley.Chapel, 9));
    }

    /// <summary>
    /// Circles that just touch count as free: beside a house of radius 5, a place of radius 1 is
    /// free from 6 m on.
    /// </summary>
    public bool IsFree(Vector2 place, float radius) =>
        !taken.Exists(other => Vector2.Distance(place, other.Place) < radius + other.Radius);

    public Part Houses =>
        Build.Group([
            .. houses,
            Landmarks.WaterTower().At(ground.At(152, 270)),
            Landmarks.Windmill(stone).At(ground.At(-24, 468)).Turned(165),
            Landmarks.Chapel(green).At(ground.At(Valley.Chapel)).Turned(195).Scaled(1.5f),
            Landmarks.CastleRuin().At(ground.At(Valley.Castle)).Turned(170),
            Bridge(),
            Washing(),
        ]);

    /// <summary>Lines across the lanes, from house to house.</summary>
    Part Washing()
    {
        var lines = new List<Part>();
        foreach (var lane in Valley.Lanes)
        {
            for (var at = 34; at < 200; at += 9)
            {
                var (place, direction) = lane.After(at);
                // Line sets house fronts 0.6 m beyond the lane's edge, so a rope that ends 1 m
                // beyond it reaches 0.4 m behind them. The test below looks half as far out again,
                // to land well inside a house's circle.
                var across = new Vector2(direction.Y, -direction.X) * (lane.Width / 2 + 1);
                if (IsFree(place + across * 1.5f, 0) || IsFree(place - across * 1.5f, 0))
                    continue; // a house is missing on one side
                var height = ground.At(place).Y + 5.2f;
                var (left, right) = (place - across, place + across);
                lines.Add(Street.Laundry(new(left.X, height, left.Y), new(right.X, height, right.Y), at));
            }
        }
        return Build.SmallObject("Washing", [.. lines, Build.Shadowless()]);
    }

    void AddMarket()
    {
        var shop = TownHouses.Shop(rose with { Trim = Foliage.Pine });
        Add(TownHouses.Inn(blue), new(4, 293), 172);
        Add(narrowHouse, new(17, 296), 180);
        Add(shop, new(49, 287), 205);
        Add(wideHouse, new(-7, 250), 88);
        Add(blueCottage, new(-7, 278), 95);
        Add(shop, new(54, 268), -90);
        Add(Landmarks.Church(green), Valley.Church, 180);
    }

    void AddLanes()
    {
        SceneObject[] low = [blueCottage, greenCottage, shed];
        SceneObject[] high =
        [
            TownHouses.Narrow(brown),
            wideHouse,
            low[0],
            narrowHouse,
            TownHouses.Villa(sage),
            TownHouses.Wide(brown),
            low[1],
            barn,
        ];
        // Low houses in front of the market, so that the shooting position can see into it.
        Line(Valley.Road, 372, 410, low);
        // The order counts: where lanes meet, the earlier call gets the room.
        Line(Valley.Road, 450, 640, high);
        Line(Valley.LakeLane, 20, 190, high);
        Line(Valley.HillLane, 24, 230, high);
        Line(Valley.EastLane, 24, 200, high);
    }

    void AddFarm()
    {
        // The farm's missions put their goods round the same site, so moving it moves both.
        var yard = Farm.Site;
        Add(barn, yard.Flat(-6, 18), yard.Facing + 180);
        Add(greenCottage, yard.Flat(11, 16), yard.Facing + 200);
        Add(shed, yard.Flat(-19, 5), yard.Facing + 100);
    }

    /// <summary>Puts houses on both sides of a lane where there is room, with their doors facing it.</summary>
    void Line(Course lane, float from, float to, SceneObject[] kinds)
    {
        // The lane's start picks the first kind: 450 % 8 is 2, 20 % 8 is 4. The count also moves
        // on after a house that didn't fit, so the next try is with another kind.
        var next = (int)from;
        foreach (var side in (ReadOnlySpan<float>)[1, -1])
        {
            for (var at = from; at < to; )
            {
                var house = kinds[next++ % kinds.Length];
                var size = house.Get<MeshHolder>()!.Mesh!.Bounds.Size;
                var (place, direction) = lane.After(at + size.X / 2);
                var outwards = new Vector2(direction.Y, -direction.X) * side;
                place += outwards * (lane.Width / 2 + size.Z / 2 + 0.6f);
                // Along the Road itself, a house stands Width / 2 + size.Z / 2 + 0.6 from the
                // middle, so the 2 m asked for here let houses in only if the road is wider than
                // 2.8 m.
                var fits =
                    IsFree(place, size.X * 0.5f)
                    && Valley.FromShore(place) > 8
                    && Vector2.Distance(place, Valley.Market) > 24 + size.Z / 2
                    && Valley.Road.From(place).Distance > size.Z / 2 + 2
                    && Array.TrueForAll(Valley.Lanes, other => other.From(place).Distance > size.Z / 2);
                // The angle points against outwards: (1, 0) gives -90, back to the lane.
                if (fits)
                    Add(house, place, float.RadiansToDegrees(MathF.Atan2(-outwards.X, -outwards.Y)));
                // The 0.8 m gap keeps neighbours' circles apart on a straight stretch: after an 8
                // m house at 20, the next begins at 28.8.
                at += fits ? size.X + 0.8f : 4;
            }
        }
    }

    /// <param name="facing">Degrees from forward to where the door faces: 180 is towards the shooting position.</param>
    void Add(SceneObject house, Vector2 place, float facing)
    {
        taken.Add((place, house.Get<MeshHolder>()!.Mesh!.Bounds.Size.X * 0.5f));
        houses.Add(house.At(ground.At(place)).Turned(facing));
    }

    static Part Bridge()
    {
        var (place, direction) = Valley.Crossing;
        // Yaw counts from forward, so (0, 1) gives 0 and (1, 0) gives 90. The height is a constant
        // of the valley, not the ground's at that place.
        var yaw = float.RadiansToDegrees(MathF.Atan2(direction.X, direction.Y));
        return Waterside
            .Bridge(Valley.BridgeLength, Valley.Road.Width, 2)
            .At(place.X, Valley.BridgeHeight, place.Y)
            .Turned(yaw);
    }
}
