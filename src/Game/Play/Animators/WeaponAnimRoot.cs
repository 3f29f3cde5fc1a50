/*
 * Names a weapon's part movements and plays them by setting the time of a TimelineController on
 * the same object. Key builds the name of a movement from an animation set and a type, in the
 * upper case that WeaponAnimResourceHolder uses for its lookups.
 */
using Ulvar;

/// <summary>One movement of a weapon's parts, such as working the bolt, on a timeline whose time others set.</summary>
public sealed class WeaponAnimRoot : ScriptComponent
{
    /// <summary>
    /// Key turns these names into text: MagazineReloadTac in set STND_SA becomes
    /// STND_SA_MAGRELOADTAC. Renaming a member therefore changes the key it is looked up by.
    /// </summary>
    public enum WeaponAnimTypeID
    {
        None,
        MagazineIdle,
        MagazineReload,
        MagazineReloadTac,
        BoltIdle,
        BoltAction,
        BoltReload,
        ChargeIdle,
        ChargeFire,
        ChargeReload,
        BeltFire,
        SlideIdleEmpty,
        SlideFire,
        SlideIdle,
        SlideReload,
        HammerEmpty,
        HammerFire,
        HammerIdle,
        HammerReload,
        BarrelEmpty,
        BarrelFire,
        BarrelIdle,
        BarrelReload,
        SlideFireEmpty,
    }

    /// <summary>
    /// A WeaponAnimSource drives the first WeaponAnimTarget it finds with the same value.
    /// </summary>
    public enum WeaponAnimComponentID
    {
        None,
        Magazine,
        MagazineRound,
        Bolt,
        BoltHandle,
        ChargeHandle,
        Round01,
        Round02,
        Round03,
        Round04,
        Round05,
        Round06,
        Round07,
        Round08,
        Round09,
        Round10,
        Slider,
        Hammer,
        Barrel,
        DustCover,
    }

    public WeaponAnimTypeID animTypeID;

    TimelineController? timeline;

    /// <summary>The name of one of an animation set's movements, such as "STND_SA_MAGRELOAD".</summary>
    public static string Key(string animSetName, WeaponAnimTypeID type) =>
        $"{animSetName}_{type.ToString().Replace("Magazine", "Mag").ToUpperInvariant()}";

    public void SetAnimTime(float time)
    {
        // The timeline is fetched and set to Managed at the first call that finds one. Without
        // one, each call searches again and does nothing else.
        if (timeline == null)
        {
            timeline = Get<TimelineController>();
            timeline?.GetTimeModifierComponent().InheritMethod = TimeModifier.InheritMethods.Managed;
        }
        if (timeline != null && timeline.Time != time)
            timeline.Time = time;
    }
}
