/// <summary>A decoy: any hit destroys it, and it folds up, first in width and then in height.</summary>
public sealed class AIAction_HitDecoy : AIAction
{
    /// <summary>
    /// Each of the two phases lasts this long, so the whole fold takes 0.3 s.
    /// </summary>
    const float PhaseSeconds = 0.15f;
    const float SmallestScale = 0.1f;

    float timeDead;

    public override string ActionTokenName() => "hit_decoy";

    public override void InitialiseAction() => Brain.SetHasHitAction(true); // or bullets would pass through

    public override int EvaluateWeight() => ActionWeights.BACKGROUND;

    public override bool ActionProcessHit(HitInfo hitInfo)
    {
        // A dead decoy refuses further hits, so a second bullet can't set timeDead back and
        // restart the fold.
        if (!hitInfo.IsHitTestTypeNormal() || Character == null || Brain.IsDead())
            return false;
        GameHUDManager.Instance?.DetachEnemyHUD(Brain);
        Brain.SetHealth(0);
        timeDead = 0;
        return true;
    }

    public override void BrainAwakeUpdate()
    {
        if (!Brain.IsDead())
            return;
        // Height runs one phase behind width: its time is negative at first, which Shrunk clamps
        // to full size. At 0.15 s width is 0.1 and height still 1; at 0.3 s both are 0.1.
        var (width, height) = (Shrunk(timeDead), Shrunk(timeDead - PhaseSeconds));
        Brain.Transform.LocalScale = new(width, height, width);
        if ((timeDead += Time.Delta) >= 2 * PhaseSeconds)
            Brain.GetPlayerSpawn()?.DestroySpawnNode();
    }

    public override void OnPoolObjectDestroy()
    {
        // The object is reused from its pool, so the next user must not inherit the folded scale.
        ownerBrain?.Transform.LocalScale = Vector3.One;
        base.OnPoolObjectDestroy();
    }

    static float Shrunk(float seconds)
    {
        // Squaring makes the fold start slowly: halfway through a phase, progress counts as 0.25
        // and the scale is still 0.775.
        var progress = Math.Clamp(seconds / PhaseSeconds, 0, 1);
        return Blend.Linear(1, SmallestScale, progress * progress);
    }
}
