using static SMk_Waypoint;

namespace Vaskel.Content.Scenarios;

/// <summary>A vehicle that follows a route once, and the people aboard.</summary>
/// <param name="deck">A deck of the set "Vehicles".</param>
/// <param name="route">It halts at the stops that are <see cref="Place.Waiting"/>.</param>
public sealed class Ride(string name, string deck, params Stop[] route) : ScenarioPart
{
    const float Braking = 9; // metres before a halt, and also after it until the vehicle is at full speed again
    const float RollingOut = 1.5f; // seconds that it rolls on without its driver
    const float Crawl = 0.12f; // share of its speed; at 0 it would never quite arrive

    readonly SMk_Spawn spawn = new()
    {
        instanceID = name,
        classID = "vehicle",
        spawnDeckID = "Vehicles",
        spawnCardID = deck,
        pathID = $"{name}_route",
        coverID = "NONE",
    };

    readonly List<(Figure Who, string Boarding)> riders = [];
    readonly List<Figure> troops = [];
    readonly List<Figure> drivers = [];
    readonly Signal stranded = new($"{name}_stranded");
    Place? crashSite;
    bool carriesPlayer;

    public string Name => name;

    /// <summary>Brings in a vehicle that comes <see cref="Later"/>, with everybody aboard.</summary>
    public Effect[] SetsOff => [new(name, "SPAWN:SPAWN"), .. riders.Select(rider => Script.Spawn(rider.Who))];

    /// <summary>The last of its soldiers has got off.</summary>
    public Cue IsEmpty => new(name, Messager_Constants.msgVEHICLE_Empty);

    /// <summary>Its soldiers get off one after another: at this stop, or wherever their driver is shot.</summary>
    public IEnumerable<Rule> UnloadsAt(int stop) =>
        troops.Select(
            (soldier, i) =>
                Script
                    .WhenAny(1, Reaches(stop), stranded.IsGiven)
                    .After(0.5f + 0.6f * i)
                    .Then(new Effect(soldier.Name, "SPAWN_ABSEIL"))
        );

    public Cue Reaches(int stop) => new(StopAt(stop), Messager_Constants.msgAI_ArriveAt);

    /// <summary>Ends its halt at one of its stops, counted from 0.</summary>
    public Effect LetGo(int stop) => new(StopAt(stop), "GO");

    /// <param name="driver">See <see cref="Script.Driver"/>.</param>
    public Ride DrivenBy(Figure driver)
    {
        drivers.Add(driver);
        return Seat(driver, "VEHICLE_DRIVER:Driver");
    }

    /// <summary>He sits in the back of a car, and stays there.</summary>
    public Ride Seating(Figure passenger) => Seat(passenger, "VEHICLE_PARENT:Seat2");

    /// <summary>The player sits on the first seat from the start.</summary>
    public Ride CarryingPlayer()
    {
        carriesPlayer = true;
        return this;
    }

    /// <summary>Metres a second between its halts.</summary>
    public Ride AtSpeed(float speed)
    {
        spawn.aiOverride = FormattableString.Invariant($"+pathvehicle:speed={speed}");
        return this;
    }

    /// <summary>The vehicle appears only when it <see cref="SetsOff"/>.</summary>
    public Ride Later()
    {
        spawn.autoSpawn = false;
        return this;
    }

    /// <summary>They ride on the bed of a truck, or in a boat.</summary>
    public Ride Carrying(params Figure[] soldiers) => Seat(soldiers, "VEHICLE_PARENT");

    /// <summary>They ride in the doors of a helicopter, which sinks at halts until its ropes touch down.</summary>
    public Ride Roping(params Figure[] soldiers) => Seat(soldiers, "VEHICLE_ABSEILER");

    /// <summary>Where the helicopter comes down if it is shot.</summary>
    public Ride CrashesAt(Place site)
    {
        crashSite = site;
        return this;
    }

    internal override void AddTo(ScenarioData data)
    {
        data.spawnPoints.Add(route[0].Place.Mark(spawn, name));
        data.paths.Add(
            new()
            {
                pathID = spawn.pathID,
                pathType = WayPointPath.PathType.Spline,
                markUpPos = route[0].Place.Position,
                waypointList = [.. route.Select(Waypoint)],
            }
        );
        if (crashSite is { } site)
            new CoverPoint(spawn.coverID = $"{name}_crash", site, SMk_Cover.SMk_CoverType.Crouch).AddTo(data);
        foreach (var halt in Enumerable.Range(0, route.Length).Where(Halts))
            Script.When(Reaches(halt)).Then(new Effect(StopAt(halt), "RECEIVER_ONMSG")).AddTo(data);
        stranded.AddTo(data);
        foreach (var driver in drivers)
            Script.When(driver.Dies).After(RollingOut).Then(stranded.Give).AddTo(data);
        if (carriesPlayer)
            Script
                .When(Script.Start with { Marker = Scenario.PlayerMarker })
                .Then(new Effect(name, "VEHICLE_PARENT:Seat1"))
                .AddTo(data);
        foreach (var (rider, boarding) in riders)
        {
            if (!spawn.autoSpawn)
                rider.Later();
            rider.At(route[0].Place).AddTo(data);
            Script
                .When(new Cue(rider.Name, Messager_Constants.msgAI_SPAWNED))
                .Then(new Effect(name, boarding))
                .AddTo(data);
        }
    }

    string StopAt(int index) => $"{name}_stop{index}";

    bool Halts(int index) => route[index].Kind == SMk_WayPointType.PauseConditional;

    Ride Seat(Figure rider, string boarding)
    {
        riders.Add((rider, boarding));
        return this;
    }

    Ride Seat(Figure[] soldiers, string command)
    {
        foreach (var soldier in soldiers)
        {
            troops.Add(soldier);
            Seat(soldier.Behaving("passenger"), $"{command}:Seat{troops.Count}");
        }
        return this;
    }

    SMk_Waypoint Waypoint(Stop stop, int index)
    {
        var waypoint = new SMk_Waypoint { navigateType = stop.Kind };
        if (index == route.Length - 1 && stop.Kind == SMk_WayPointType.PassThrough)
            waypoint.navigateType = SMk_WayPointType.PauseForever;
        if (waypoint.navigateType is SMk_WayPointType.PauseConditional or SMk_WayPointType.PauseForever)
            (waypoint.radius, waypoint.value1, waypoint.radius2, waypoint.value2) = (Braking, Crawl, Braking, 1);
        if (Halts(index))
            waypoint.behaviourFlags = WPBehaviourFlags.AutoHeight;
        return stop.Place.Mark(waypoint, StopAt(index));
    }
}
