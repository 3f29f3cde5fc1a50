/// <summary>Lies beside the player and tags enemies for him, one after another.</summary>
public sealed class AIAction_Spotter : AIAction
{
    public bool standing;
    public float spotDelayInitial = -1; // seconds until the first; negative for the usual delay
    public float spotDelay = 5;

    /// <summary>
    /// Seconds left until the next tag. At 0 or below the timer is off, so a delay of 0 means no
    /// tagging.
    /// </summary>
    float spotDelayTimer;

    public override string ActionTokenName() => "spotter";

    public override string ActionStatus() =>
        $"""
            {base.ActionStatus()}
            initialDelay: {spotDelayInitial}, Delay: {spotDelay}, Timer: {spotDelayTimer:0.0}
            Standing?: {standing}
            """;

    public override void InitialiseAction() => spotDelayTimer = spotDelayInitial >= 0 ? spotDelayInitial : spotDelay;

    public override void PostCharacterSetup() => Anim?.SetFloat(AnimationConstants.animVAR_Standing, standing ? 1 : 0);

    public override int EvaluateWeight() => Brain.IsDead() ? ActionWeights.INACTIVE : ActionWeights.BACKGROUND;

    public override void BrainAwakeUpdate()
    {
        // The order matters: a cutscene that takes control away, or a timer that is off, ends the
        // test before the subtraction, so the countdown stands still during such a cutscene.
        if (
            CutsceneManager.Playing is { allowPlayerControl: false }
            || spotDelayTimer <= 0
            || (spotDelayTimer -= Time.Delta) > 0
        )
            return;
        if (EnemyTagManager.Instance.GetUntaggedEnemy(getRandom: false) is { } enemy)
            EnemyTagManager.Instance.TagEnemy(enemy);
        // Restarts even if nobody was left to tag, so the search is repeated once per delay and
        // not on each frame.
        spotDelayTimer = spotDelay;
    }
}
