using static WeaponAnimRoot;

namespace Vaskel.Content.Weapons;

/// <summary>How a weapon's next round gets into its chamber.</summary>
public enum Mechanism
{
    Bolt,
    SelfLoading,
    Slide,
    Pump,
}

/// <summary>
/// Where the hands find everything on one kind of weapon, in the weapon's own space. All movements of the first-person
/// arms are derived from it.
/// </summary>
/// <param name="Name">The name of the animation set, as on the weapons' cards.</param>
/// <param name="Trigger">The right hand; its place is the origin of the weapon's model.</param>
/// <param name="Support">The left hand.</param>
public sealed record Hold(string Name, Mechanism Mechanism, Grasp Trigger, Grasp Support)
{
    /// <summary>From the eye to the grip, while he isn't aiming.</summary>
    public required Vector3 Hip { get; init; }

    /// <summary>Where the eye is while he is aiming.</summary>
    public required Vector3 Eye { get; init; }

    public required float Length { get; init; }

    public required Vector3 MagazineWell { get; init; }

    /// <summary>The direction out of the magazine well.</summary>
    public Vector3 MagazineWay { get; init; } = -Vector3.UnitY;

    /// <summary>From the well to the place where a hand takes the magazine.</summary>
    public float MagazineReach { get; init; } = 0.075f;

    /// <summary>The origin of bolt, slide or pump.</summary>
    public Vector3 ActionPlace { get; init; }

    /// <summary>From that origin to the place where a hand takes it.</summary>
    public Vector3 Handle { get; init; }

    /// <summary>How far back bolt, slide or pump go.</summary>
    public float Stroke { get; init; } = 0.07f;

    /// <summary>The recoil; 1 for a light rifle.</summary>
    public float Kick { get; init; } = 1;

    /// <summary>How long after a shot he can do nothing but fire again.</summary>
    public float FireSeconds { get; init; } = 0.28f;

    /// <summary>How much longer he stays at the eye before he works a bolt, so that he sees whom he has hit.</summary>
    public float WatchSeconds { get; init; }

    public Vector3 Grip => Trigger.Place;

    public WeaponAnimComponentID ActionID =>
        Mechanism switch
        {
            Mechanism.Bolt => WeaponAnimComponentID.Bolt,
            Mechanism.SelfLoading => WeaponAnimComponentID.ChargeHandle,
            _ => WeaponAnimComponentID.Slider,
        };
}
