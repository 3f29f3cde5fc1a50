// Leaving the level, and getting ready for another life.
public partial class AIBrain
{
    const float RoomToFall = 0.5f; // of the picture's size; a body ends up a few steps from where he stood

    /// <summary>Whether his body can go without anybody seeing it.</summary>
    public bool LiesOutOfSight => isOffScreen(RoomToFall, RoomToFall);

    /// <summary>Leaves at once, without a body and without counting as a kill.</summary>
    public void InstantDestroy()
    {
        markupSpawner?.NotifySpawnNodeOfDeath(this);
        CleanUpMarkUps();
        Unmark();
        HandleRemoval();
    }

    /// <summary>Clears a dead body away.</summary>
    public void RemoveBrainAndRagdoll()
    {
        ownerChar?.SetSkinAndWeaponRenderState(false, false, true);
        HandleRemoval();
        ResetRagdoll();
        RagdollManager.Instance?.RemoveBrainFromDeathQueue(this);
    }

    /// <param name="autoSpawn">Whether its spawn is to make another one, if it may.</param>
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

    /// <summary>Leaves the level alive, and lets its wave and the mission know.</summary>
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

    /// <summary>Forgets all that belonged to this life.</summary>
    public void DestroyBrainBits()
    {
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
    }

    public override void ReturnToPoolCleanUp()
    {
        CleanUpMarkUps();
        Unmark();
        ClearPropObjects();
        Transform.LocalScale = ownScale;
        if (aiPathBrain.Alive())
            aiPathBrain.DestroyNow(); // the character may be handed out again in this very frame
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
