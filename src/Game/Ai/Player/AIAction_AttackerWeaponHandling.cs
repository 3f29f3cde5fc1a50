/// <summary>The base of what the marksman does with his weapon away from the eye: first the sights come down, then the arms move.</summary>
public abstract class AIAction_AttackerWeaponHandling : AIAction_AttackerWeapon
{
    bool animRequested;

    /// <summary>It keeps the weapon until it says that it is done.</summary>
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

    /// <summary>Once the sights are down; and again when the arms have forgotten it, as when he was off for a while.</summary>
    protected abstract void Begin(Animator animator, WeaponController weapon);

    /// <summary>Whether the arms still have the request, or are past the need of it.</summary>
    protected abstract bool IsUnderWay(Animator animator);

    /// <summary>In every frame from then on.</summary>
    protected abstract void Follow(PlayerController player, Animator animator, WeaponController weapon);
}
