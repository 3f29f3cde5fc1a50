/// <summary>The base of handling a lowered weapon: first the sights come down, then the arms move.</summary>
public abstract class AIAction_AttackerWeaponHandling : AIAction_AttackerWeapon
{
    bool animRequested;

    /// <summary>Keeps the weapon until the action clears this.</summary>
    protected bool inProgress;

    public override void ActivateAction()
    {
        Player?.SetWeaponSightsAvailable(false, immediate: false);
        (inProgress, animRequested) = (true, false);
    }

    public sealed override void BrainActiveUpdate()
    {
        if (Player is not { } player || Anim is not { } animator || Weapon is not { } weapon)
            return;
        player.SetWeaponSightsAvailable(false, immediate: false);
        if (player.GetWeaponSightsBlend() > 0)
            return;
        if (!animRequested || (ArmsAreFree && !IsUnderWay(animator)))
            Begin(animator, weapon);
        animRequested = true;
        Follow(player, animator, weapon);
    }

    public override void DeactivateAction()
    {
        inProgress = false;
        SetIdleAnims(Weapon);
        Player?.SetWeaponSightsAvailable(true, immediate: false);
    }

    /// <summary>Called when the sights are down, and again if the arms have lost the request.</summary>
    protected abstract void Begin(Animator animator, WeaponController weapon);

    /// <summary>Whether the arms still have the request or have already acted on it.</summary>
    protected abstract bool IsUnderWay(Animator animator);

    /// <summary>Called in every frame after <see cref="Begin"/>.</summary>
    protected abstract void Follow(PlayerController player, Animator animator, WeaponController weapon);
}
