using static SMk_Waypoint;

namespace Vaskel.Content.Scenarios;

/// <summary>A spot in a level, and the way that somebody there looks, in degrees.</summary>
public readonly record struct Place(Vector3 Position, float Facing = 0, float Pitch = 0)
{
    /// <summary>Whoever comes by stands here for a while, and looks the way that it does.</summary>
    public Stop Pausing(float seconds) => new(this, SMk_WayPointType.PauseConditional, seconds);

    /// <summary>He stands here for a moment, as he came.</summary>
    public Stop Lingering() => new(this, SMk_WayPointType.PauseForced);

    /// <summary>He stands here until the script lets him go; see <see cref="Script.LetGo"/>.</summary>
    public Stop Waiting() => new(this, SMk_WayPointType.PauseConditional);

    /// <summary>He sets to work at the <see cref="Fixture"/> that is here, until the script lets him go.</summary>
    public Stop Working() => new(this, SMk_WayPointType.Interact);

    /// <summary>He stands here, as he came, and has a look round.</summary>
    public Stop LookingRound() => new(this, SMk_WayPointType.Action);

    /// <summary>A vehicle that gets here is gone.</summary>
    public Stop Vanishing() => new(this, SMk_WayPointType.Remove);

    /// <summary>A vehicle that gets here counts as an "exit".</summary>
    public Stop Escaping() => new(this, SMk_WayPointType.ExitMessage);

    /// <summary>So many metres on, the way that it faces.</summary>
    public Place Ahead(float metres) =>
        this with
        {
            Position = Position + Vector3.Transform(Vector3.UnitZ * metres, Rotation.About(Vector3.UnitY, Facing)),
        };

    /// <summary>The same spot, from which the player looks at somebody who stands at another.</summary>
    public Place LookingAt(Vector3 other) =>
        this with
        {
            Facing = Bearing.Yaw(other - Position),
            Pitch = float.RadiansToDegrees(MathF.Atan2(Position.Y - other.Y, Bearing.Distance(Position, other))),
        };

    /// <summary>Names a record and puts it here.</summary>
    internal T Mark<T>(T record, string name)
        where T : SMk_Base
    {
        (record.markupID, record.markUpPos, record.markupRot) = (name, Position, new(Pitch, Facing, 0));
        return record;
    }
}

/// <summary>A place on somebody's round, and what he does there. A bare place is only passed through.</summary>
/// <param name="Seconds">Of a pause; 0 for one that the script ends.</param>
public sealed record Stop(Place Place, SMk_WayPointType Kind, float Seconds = 0)
{
    public static implicit operator Stop(Place place) => new(place, SMk_WayPointType.PassThrough);
}
