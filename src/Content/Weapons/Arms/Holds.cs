/*
 * Gives each kind of weapon one Hold: the grasps of both hands and the measures from which its
 * movements are derived. Static fields are set in the order of the text, so the shared grasps have
 * to stand above the holds that use them, and SelfLoader above Automatic, which copies it.
 * Whatever a hold leaves out falls back to the defaults in Hold. Some measures have to agree with
 * shapes that CloseWeapons builds.
 */
namespace Vaskel.Content.Weapons;

/// <summary>The kinds of weapon that the marksman's hands know.</summary>
public static class Holds
{
    static readonly Grasp onPistolGrip = new(
        new(0, -0.085f, -0.05f),
        Fingers: new(0.08f, -0.08f, 1),
        Palm: new(-1, 0, 0.08f),
        Thumb: new(-0.62f, 0.12f, 0.8f),
        Curl: 0.85f,
        Index: 0.42f
    );
    static readonly Grasp onWristOfStock = new(
        new(0, -0.068f, -0.052f),
        Fingers: new(-0.16f, -0.3f, 0.9f),
        Palm: new(-1, -0.15f, -0.2f),
        Thumb: new(-0.8f, 0.2f, 0.55f),
        Curl: 0.8f,
        Index: 0.42f
    );

    /// <summary>
    /// Stroke and Kick stay at their defaults, 0.07 and 1. Handle counts from ActionPlace, so the
    /// hand meets the bolt at (0.049, -0.028, -0.031) in the weapon's space.
    /// </summary>
    public static readonly Hold LightBolt = new(
        "BOLT_LIGHT",
        Mechanism.Bolt,
        onWristOfStock,
        BelowForeEnd(-0.03f, 0.29f)
    )
    {
        Hip = new(0.135f, -0.185f, 0.33f),
        Eye = new(0, 0.05f, -0.125f),
        Length = 1.05f,
        MagazineWell = new(0, -0.028f, 0.105f),
        MagazineReach = 0.045f,
        ActionPlace = new(0, 0, -0.02f),
        Handle = new(0.049f, -0.028f, -0.011f),
        FireSeconds = 0.55f,
        WatchSeconds = 0.2f,
    };

    public static readonly Hold HeavyBolt = new("BOLT_HEAVY", Mechanism.Bolt, onPistolGrip, BelowForeEnd(-0.028f, 0.3f))
    {
        Hip = new(0.145f, -0.225f, 0.36f),
        Eye = new(0, 0.072f, -0.14f),
        Length = 1.3f,
        MagazineWell = new(0, -0.045f, 0.125f),
        MagazineReach = 0.06f,
        ActionPlace = new(0, 0, -0.025f),
        Handle = new(0.06f, -0.04f, -0.011f),
        Stroke = 0.09f,
        Kick = 1.6f,
        FireSeconds = 0.7f,
        WatchSeconds = 0.2f,
    };

    public static readonly Hold SelfLoader = new(
        "STND_SA",
        Mechanism.SelfLoading,
        onPistolGrip,
        BelowForeEnd(-0.008f, 0.29f)
    )
    {
        Hip = new(0.135f, -0.21f, 0.33f),
        Eye = new(0, 0.066f, -0.11f),
        Length = 0.98f,
        MagazineWell = new(0, -0.045f, 0.1f),
        ActionPlace = new(0, 0.004f, 0.15f),
        Handle = new(-0.034f, 0, 0),
        Kick = 0.65f,
    };

    /// <summary>
    /// Shares grasps, mechanism, magazine well and action with SelfLoader, so a change to those
    /// there changes this one too.
    /// </summary>
    public static readonly Hold Automatic = SelfLoader with
    {
        Name = "STND_AUTO",
        Hip = new(0.125f, -0.2f, 0.31f),
        Eye = new(0, 0.062f, -0.13f),
        Length = 0.8f,
        MagazineReach = 0.1f,
        Kick = 0.3f,
        FireSeconds = 0.16f,
    };

    /// <summary>
    /// The right hand is moved by the same (0, 0.022, 0.012) as the grip in CloseWeapons.Pistol;
    /// change both together.
    /// </summary>
    public static readonly Hold Pistol = new(
        "PISTOL",
        Mechanism.Slide,
        onPistolGrip.Moved(new(0, 0.022f, 0.012f)),
        new Grasp(
            new(-0.008f, -0.082f, -0.022f),
            Fingers: new(-0.1f, -0.3f, 1),
            Palm: new(1, 0.1f, 0.1f),
            Thumb: new(0.1f, 0.25f, 1),
            Curl: 0.72f,
            Index: 0.72f
        )
    )
    {
        // The height of Eye, 0.0215, has to equal sightLine in CloseWeapons.Pistol.
        Hip = new(0.105f, -0.145f, 0.36f),
        Eye = new(0, 0.0215f, -0.39f),
        Length = 0.32f,
        MagazineWell = new(0, -0.022f, -0.024f),
        MagazineWay = new(0, -0.95f, -0.31f),
        MagazineReach = 0.115f,
        Stroke = 0.035f,
        Kick = 0.8f,
        FireSeconds = 0.24f,
    };

    /// <summary>
    /// Without a Handle, the hand takes the pump at its origin, ActionPlace.
    /// </summary>
    public static readonly Hold Shotgun = new("SHOTGUN", Mechanism.Pump, onPistolGrip, BelowForeEnd(-0.036f, 0.32f))
    {
        Hip = new(0.13f, -0.185f, 0.31f),
        Eye = new(0, 0.06f, -0.14f),
        Length = 0.85f,
        MagazineWell = new(0, -0.045f, 0.105f),
        MagazineReach = 0.06f,
        ActionPlace = new(0, -0.032f, 0.33f),
        Stroke = 0.075f,
        Kick = 1.5f,
        FireSeconds = 0.85f,
    };

    /// <summary>
    /// Makes a new list at each call, but of the same holds. A new hold has to be added here by
    /// hand.
    /// </summary>
    public static IReadOnlyList<Hold> All => [LightBolt, HeavyBolt, SelfLoader, Automatic, Pistol, Shotgun];

    /// <summary>
    /// The palm faces up. The hand lies 4 mm below y: for LightBolt, -0.03 becomes -0.034.
    /// </summary>
    static Grasp BelowForeEnd(float y, float z) =>
        new(
            new(0.008f, y - 0.004f, z),
            Fingers: new(0.8f, 0.05f, 0.6f),
            Palm: new(0.05f, 1, 0),
            Thumb: new(0.27f, 0.33f, 0.9f),
            Curl: 0.72f,
            Index: 0.66f
        );
}
