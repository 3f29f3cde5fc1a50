// Leaving the level, and preparing for another life.
public partial class AIBrain
{
    const float RoomToFall = 0.5f; // of the picture's size: bodies end up a few steps from where they stood

    /// <summary>Whether the body can be removed without anybody seeing.</summary>
    public bool LiesOutOfSight => isOffScreen(RoomToFall, RoomToFall);

    /// <summary>Leaves at once, without leaving a body or counting as a kill.</summary>
    public void InstantDestroy()
    {
        markupSpawner?.NotifySpawnNodeOfDeath(this);
        CleanUpMarkUps();
        Unmark();
        HandleRemoval();
    }

    /// <summary>Removes a dead body.</summary>
    public void RemoveBrainAndRagdoll()
    {
        ownerChar?.SetSkinAndWeaponRenderState(false, false, true);
        HandleRemoval();
        ResetRagdoll();
        RagdollManager.Instance?.RemoveBrainFromDeathQueue(this);
    }

    /// <param name="autoSpawn">Whether the spawn should make a replacement, if it may.</param>
    public void SetReturnToPool(bool autoSpawn)
    {
        HandleRemoval();
        CleanUpMarkUps();
        CleanUpSpawner(autoSpawn);
    }

    public void CleanUpSpawner(bool autoSpawn)
    {
        markupSpawner?.BrainRemoved(this, autoSpawn);
        markupSpawner = null;
    }

    public void HandleTriggeredRemoval() => wave?.RegisterRemoval();

    /// <summary>Leaves the level alive, and informs the wave and the mission.</summary>
    public void Exit(bool autoSpawn)
    {
        HandleTriggeredRemoval();
        UpdateCriteriaExit();
        SetReturnToPool(autoSpawn);
    }

    public override void CleanUpMarkUps()
    {
        if (markupOwner.Alive())
            markupOwner.ReleaseMarkups();
    }

    /// <summary>Clears everything that belongs to this life.</summary>
    public void DestroyBrainBits()
    {
        Life++;
        CleanUpMarkUps();
        ClearOutActions();
        ResetAIString();
        Unmark();
        ClearPropObjects();
        aiPathBrain?.Release();
        aiPathBrain = null;
        ForgetAnimation();
        ForgetWhoItIs();
        (layerHint, spawnActive) = (null, true);
        (weaponOwnerType, overrideWeaponID) = (WeaponController.OwnerType.Enemy, "");
        HasPlayersWeapon = false;
    }

    public override void ReturnToPoolCleanUp()
    {
        CleanUpMarkUps();
        Unmark();
        ClearPropObjects();
        Transform.LocalScale = ownScale;
        if (aiPathBrain.Alive())
            aiPathBrain.DestroyNow(); // at once, as the character may be reused in this very frame
        aiPathBrain = null;
    }

    protected override void OnDisabled()
    {
        if (Weapon is not { } weapon)
            return;
        weapon.StopFiring();
        weapon.StopAudio();
    }

    protected override void OnDestroyed()
    {
        if (BeaconManager.ValidInstance(false))
            BeaconManager.Instance!.DeRegisterAIBrain(this);
        base.OnDestroyed();
        ClearPropObjects();
    }
}
