using static SMk_Waypoint;

namespace Vaskel.Content.Scenarios;

/// <summary>A spot in a level, and the direction in which somebody there looks, in degrees.</summary>
public readonly record struct Place(Vector3 Position, float Facing = 0, float Pitch = 0)
{
    /// <summary>Anybody who comes here stands for a while, facing the place's way.</summary>
    public Stop Pausing(float seconds) => new(this, SMk_WayPointType.PauseConditional, seconds);

    /// <summary>He stands here for a moment, without turning.</summary>
    public Stop Lingering() => new(this, SMk_WayPointType.PauseForced);

    /// <summary>He stands here until the script lets him go; see <see cref="Script.LetGo"/>.</summary>
    public Stop Waiting() => new(this, SMk_WayPointType.PauseConditional);

    /// <summary>He works at the <see cref="Fixture"/> here until the script lets him go.</summary>
    public Stop Working() => new(this, SMk_WayPointType.Interact);

    /// <summary>He stands here, without turning first, and looks round.</summary>
    public Stop LookingRound() => new(this, SMk_WayPointType.Action);

    /// <summary>A vehicle that gets here disappears.</summary>
    public Stop Vanishing() => new(this, SMk_WayPointType.Remove);

    /// <summary>A vehicle that gets here counts as an "exit".</summary>
    public Stop Escaping() => new(this, SMk_WayPointType.ExitMessage);

    /// <summary>A place some metres further on, in the direction that this one faces.</summary>
    public Place Ahead(float metres) =>
        this with
        {
            Position = Position + Vector3.Transform(Vector3.UnitZ * metres, Rotation.About(Vector3.UnitY, Facing)),
        };

    /// <summary>A place some metres to the left, facing the same way.</summary>
    public Place ToTheLeft(float metres) =>
        this with
        {
            Position = (this with { Facing = Facing - 90 }).Ahead(metres).Position,
        };

    /// <summary>The same spot, facing somebody who stands at another.</summary>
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

/// <summary>A place on somebody's round, and what he does there. He only passes through a bare place.</summary>
/// <param name="Seconds">How long a pause lasts; 0 if the script ends it.</param>
public sealed record Stop(Place Place, SMk_WayPointType Kind, float Seconds = 0)
{
    public static implicit operator Stop(Place place) => new(place, SMk_WayPointType.PassThrough);
}
