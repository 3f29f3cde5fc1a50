/*
 * Maps the animator's states and parameters to integer ids, and the states of the arms to
 * movements of the weapon's parts. The actions compare the state ids with what GetAnimState or
 * Arms reports, set parameters by id, and pass one of the WeaponAnimTypeID lists to
 * SetWeaponAnims. The predicates at the end gather state ids into groups that can be tested in one
 * call. A string must match the animator's own name exactly, because a misspelt one still yields a
 * hash and just finds nothing.
 */
using static WeaponAnimRoot;
using static WeaponAnimRoot.WeaponAnimTypeID;

// The names that the actions expect in the arms' animator, and the part movements that go with each state.
public abstract partial class AIAction_AttackerWeapon
{
    public const int layerID_fullbody = 0;
    public const int layerID_upperbody = 1;
    /// <summary>
    /// Has the same number as layerID_upperbody, so both names address one layer.
    /// </summary>
    public const int layerID_ikRightArm = 1;
    public const int layerID_ikLeftArm = 2;

    /// <summary>
    /// State ids hash the full path, with the layer before the dot, to be comparable with
    /// FullPathHash. They are computed at run time and can't be case labels, hence the chains of ==
    /// below.
    /// </summary>
    public static readonly int animID_Upperbody_Aim = Animator.Hash("Upperbody.Aim");
    public static readonly int animID_Upperbody_Fire = Animator.Hash("Upperbody.Fire");
    public static readonly int animID_Upperbody_Reload = Animator.Hash("Upperbody.Reload");
    public static readonly int animID_Upperbody_ReloadTac = Animator.Hash("Upperbody.ReloadTactical");
    public static readonly int animID_Upperbody_Draw = Animator.Hash("Upperbody.Draw");
    public static readonly int animID_Upperbody_Holster = Animator.Hash("Upperbody.Holster");
    public static readonly int animID_Upperbody_Bolt = Animator.Hash("Upperbody.Bolt");
    public static readonly int animID_Upperbody_Idle = Animator.Hash("Upperbody.Idle");
    public static readonly int animID_Upperbody_ArmsDown = Animator.Hash("Upperbody.ArmsDown");

    public static readonly int animID_Fullbody_Move = Animator.Hash("Fullbody.Move");
    public static readonly int animID_Fullbody_Death = Animator.Hash("Fullbody.Death");
    public static readonly int animID_Fullbody_KillShot = Animator.Hash("Fullbody.KillShot");
    public static readonly int animID_Fullbody_Cutscene = Animator.Hash("Fullbody.Cutscene");
    public static readonly int animID_Fullbody_CutsceneOutro = Animator.Hash("Fullbody.Cutscene_Outro");
    public static readonly int animID_Fullbody_BreachEnter = Animator.Hash("Fullbody.Breach_Enter");
    public static readonly int animID_Fullbody_BreachAdvance = Animator.Hash("Fullbody.Breach_Advance");

    public static readonly int animTR_Aim = Animator.Hash("trAim");
    /// <summary>
    /// Raised as a trigger but also read as a bool by FirePending, which keeps other motions from
    /// starting before the arms have shown the shot.
    /// </summary>
    public static readonly int animTR_Fire = Animator.Hash("trFire");
    public static readonly int animTR_KillShot = Animator.Hash("trKillShot");
    public static readonly int animVAR_BlendADS = Animator.Hash("blendADS");
    /// <summary>
    /// This and reloadTactical are bools that stay set throughout the motion; reloadSpeed is a
    /// float that fits its length to the weapon's reload time.
    /// </summary>
    public static readonly int animVAR_Reload = Animator.Hash("reload");
    public static readonly int animVAR_ReloadTactical = Animator.Hash("reloadTactical");
    public static readonly int animVAR_ReloadSpeed = Animator.Hash("reloadSpeed");
    public static readonly int animVAR_Draw = Animator.Hash("draw");
    public static readonly int animVAR_Holster = Animator.Hash("holster");
    public static readonly int animVAR_Bolt = Animator.Hash("bolt");
    public static readonly int animVAR_Idle = Animator.Hash("idle");
    public static readonly int animVAR_IdleType = Animator.Hash("idleType");
    public static readonly int animVAR_MoveSync = Animator.Hash("moveSync");
    public static readonly int animVAR_ArmsDown = Animator.Hash("armsDown");

    /// <summary>
    /// The lists are shared by all weapons, so changing an element at run time would change it for
    /// every one of them.
    /// </summary>
    public static readonly WeaponAnimTypeID[] weaponAnimIDsIdleNormal =
    [
        MagazineIdle,
        BoltIdle,
        ChargeIdle,
        SlideIdle,
        HammerIdle,
        BarrelIdle,
    ];
    /// <summary>
    /// Differs from the normal list in slide, hammer and barrel only.
    /// </summary>
    public static readonly WeaponAnimTypeID[] weaponAnimIDsIdleEmpty =
    [
        MagazineIdle,
        BoltIdle,
        ChargeIdle,
        SlideIdleEmpty,
        HammerEmpty,
        BarrelEmpty,
    ];
    public static readonly WeaponAnimTypeID[] weaponAnimIDsFireNormal =
    [
        ChargeFire,
        BeltFire,
        SlideFire,
        HammerFire,
        BarrelFire,
    ];
    /// <summary>
    /// For the shot that takes the last round. Hammer and barrel get the same entries as in
    /// weaponAnimIDsIdleEmpty, so they don't change again when the arms return to aiming.
    /// </summary>
    public static readonly WeaponAnimTypeID[] weaponAnimIDsFireEmpty =
    [
        ChargeFire,
        BeltFire,
        SlideFireEmpty,
        HammerEmpty,
        BarrelEmpty,
    ];
    public static readonly WeaponAnimTypeID[] weaponAnimIDsReload =
    [
        MagazineReload,
        BoltReload,
        ChargeReload,
        SlideReload,
        HammerReload,
        BarrelReload,
    ];
    /// <summary>
    /// With a round still in the weapon, bolt and charge stay at rest; slide, hammer and barrel
    /// move as in the full reload.
    /// </summary>
    public static readonly WeaponAnimTypeID[] weaponAnimIDsReloadTac =
    [
        MagazineReloadTac,
        BoltIdle,
        ChargeIdle,
        SlideReload,
        HammerReload,
        BarrelReload,
    ];
    public static readonly WeaponAnimTypeID[] weaponAnimIDsBoltAction = [BoltAction, MagazineIdle, ChargeIdle];

    /// <summary>
    /// Fire is left out, so reloading and working the bolt wait until the shot has played.
    /// AIAction_AttackerWeaponFire admits that state itself, to allow the next shot.
    /// </summary>
    public static bool IsUpperbodyAnimInterruptible(int id) =>
        id == animID_Upperbody_Aim || id == animID_Upperbody_Idle || id == animID_Upperbody_ArmsDown;

    /// <summary>
    /// Unlike the test above, this accepts Fire and rejects ArmsDown.
    /// </summary>
    public static bool IsUpperbodyAnimSightsValid(int id) =>
        id == animID_Upperbody_Aim || id == animID_Upperbody_Idle || id == animID_Upperbody_Fire;

    /// <summary>
    /// The reload action passes the state being played, not the one ahead, because it goes on to
    /// use that state's NormalisedTime.
    /// </summary>
    public static bool IsUpperbodyAnimReloading(int id) =>
        id == animID_Upperbody_Reload || id == animID_Upperbody_ReloadTac;

    public static bool IsFullbodyAnimKillShot(int id) => id == animID_Fullbody_KillShot;

    public static bool IsFullbodyAnimCutscene(int id) =>
        id == animID_Fullbody_Cutscene || id == animID_Fullbody_CutsceneOutro;

    public static bool IsFullbodyAnimBreach(int id) =>
        id == animID_Fullbody_BreachEnter || id == animID_Fullbody_BreachAdvance;
}
