/// <summary>"PLAYER": limits the player's aim, places him in cutscenes, and switches him off and on.</summary>
public sealed class MessagerAction_Player : MessagerAction
{
    const float AtOnce = -1; // a negative rate means at once

    /// <summary>
    /// Empty means that nothing is pending. A second "CSATTACH" before the next frame replaces the
    /// first.
    /// </summary>
    string reparentTo = ""; // applied in the next frame
    int reparentToMessageID = -1; // the number of the note about the pending change
    /// <summary>
    /// Seconds left until OnFrame lifts the limits set by LookForward; at 0 or below no countdown
    /// is running.
    /// </summary>
    float lookForwardHoldTime = -1;

    /// <summary>
    /// Looked up anew at each use, so it is null whenever there is no scenario or no player spawn
    /// with this name.
    /// </summary>
    SMk_Player? Spawn => ScenarioManager.Instance?.FindPlayerSpawnByMarkupID(Name);

    /// <summary>
    /// Each call builds a new list, so a loop over it isn't disturbed when a player is switched off
    /// on the way.
    /// </summary>
    static List<PlayerController> Players => [.. PlayerController.GetActivePlayers()];

    protected override void InitActionDictionary()
    {
        base.InitActionDictionary();
        AddAction("CSATTACH", AttachSoon);
        AddAction("CSPOSITION", (node, source) => Spawn?.TakeCutscenePlace(node, source));
        AddAction("AIMCLAMP", limits => ClampYaw(limits, centre: false));
        AddAction("AIMCLAMPCENTRE", limits => ClampYaw(limits, centre: true));
        AddAction("AIMCLAMPV", limits => ClampPitch(limits, centre: false));
        AddAction("AIMCLAMPVCENTRE", limits => ClampPitch(limits, centre: true));
        AddAction("LOOKFORWARD", LookForward);
        AddAction("ACTIVE", SetActive);
        AddAction("ANIMTRIGGER", SetTrigger);
    }

    protected override void OnFrame()
    {
        if (reparentTo != "")
            Attach();
        // The subtraction is part of the condition and only happens while time is left, so the
        // limits are lifted in a single frame. With 0.25 seconds and frames of 0.1 the time goes
        // 0.15, 0.05, -0.05, and the third frame lifts them.
        if (lookForwardHoldTime > 0 && (lookForwardHoldTime -= Time.Delta) <= 0 && Spawn != null)
            Players.ForEach(player => player.ClearAimAngleLimits(AtOnce));
    }

    /// <summary>
    /// The failure is reported in advance, because the outcome is only known in the next frame.
    /// Attach then uses the stored number to replace this result with an empty one if it succeeds;
    /// otherwise the text stands.
    /// </summary>
    string AttachSoon(string node)
    {
        (reparentTo, reparentToMessageID) = (node, DebugMessagerManager.Instance.CommandIndex);
        return "[FAILED!] REPARENTING HAS NOT OCCURRED - CHECK PLAYER IS SPAWNED ACTIVE!";
    }

    /// <summary>
    /// Tries only once: the pending node is forgotten whether or not the spawn could be attached.
    /// </summary>
    void Attach()
    {
        if (Spawn is { } spawn && spawn.ParentTo(reparentTo, reset: true, allowAttachToInactive: true))
        {
            CutsceneManager.Instance?.RegisterCutsceneActor(spawn.GetBrain());
            DebugMessagerManager.Instance.SetDelayedMessageResult(reparentToMessageID, "");
        }
        (reparentTo, reparentToMessageID) = ("", -1);
    }

    static string ClampYaw(string parameters, bool centre)
    {
        var pieces = ScriptText.Pieces(parameters);
        if (Players.Count == 0)
            return Failed;
        // Without parameters nobody is touched, not even to be centred; ClampPitch differs in
        // this.
        foreach (var player in pieces.Length == 0 ? [] : Players)
        {
            // "RESET" frees yaw and pitch, at a rate that may be given; "OFF" frees only the yaw,
            // and at once.
            if (pieces is ["RESET", ..])
            {
                var rate = ScriptText.Number(pieces, 1, usual: AtOnce);
                player.ClearAimAngleLimits(rate);
                player.ClearPitchAngleLimits(rate);
            }
            else if (pieces is ["OFF"])
                player.ClearAimAngleLimits(AtOnce);
            else if (Limits(pieces, usualRate: AtOnce) is var (least, most, rate))
                player.SetAimAngleLimits(least, most, rate);
            // Centring doesn't depend on the branch taken above, so it also follows "OFF" and
            // "RESET".
            if (centre)
                player.CentreYawAngle();
        }
        return pieces switch
        {
            ["RESET", ..] => "AimClamp OFF - RESET",
            ["OFF"] => "AimClamp OFF",
            _ => $"AimClamp {parameters}",
        };
    }

    static string ClampPitch(string parameters, bool centre)
    {
        var pieces = ScriptText.Pieces(parameters);
        if (Players.Count == 0)
            return Failed;
        // The loop runs even without parameters, so "AIMCLAMPVCENTRE" alone centres the pitch and
        // leaves its limits as they are.
        foreach (var player in Players)
        {
            // Only "OFF" is a keyword here. Limits without a rate of their own are applied at 1,
            // not at once as for yaw.
            if (pieces is ["OFF"])
                player.ClearPitchAngleLimits(AtOnce);
            else if (Limits(pieces, usualRate: 1) is var (least, most, rate))
                player.SetPitchAngleLimits(least, most, rate);
            if (centre)
                player.CentrePitchAngle();
        }
        return pieces is ["OFF"] ? "AimClampVertical OFF" : $"AimClampVertical {parameters}";
    }

    /// <summary>
    /// "30" gives -30 to 30, "-20,45" gives just that, and a third number replaces the usual rate.
    /// Any other count gives null, which the callers' patterns don't match, so the present limits
    /// stay.
    /// </summary>
    static (float Least, float Most, float Rate)? Limits(string[] pieces, float usualRate) =>
        ScriptText.Numbers(pieces) switch
        {
            [var either] => (-either, either, usualRate),
            [var least, var most] => (least, most, usualRate),
            [var least, var most, var rate] => (least, most, rate),
            _ => null,
        };

    // Rate; seconds until he can look round again.
    string LookForward(string parameters)
    {
        var pieces = ScriptText.Pieces(parameters);
        // The time is the second piece. At 0 or less no countdown starts, and the limits stay
        // until another command changes or clears them.
        lookForwardHoldTime = ScriptText.Number(pieces, 1, usual: 0.25f);
        if (Spawn == null)
            return "FAILED! No smkPlayer";
        if (PlayerController.GetActivePlayer() is not { } player)
            return "";
        // With both limits at 0 no yaw is left to the player, which turns his view to the front.
        player.SetAimAngleLimits(0, 0, ScriptText.Number(pieces, 0, usual: 0.1f));
        return "Look Forward";
    }

    string SetTrigger(string trigger)
    {
        // Each missing link has its own result, so the message log shows how far the command came.
        if (Spawn == null)
            return "FAILED! NO MARKUP";
        if (Spawn.GetBrain() is not { } brain)
            return "FAILED! NO BRAIN";
        if (brain.ownerAnim == null)
            return "FAILED! NO ANIM";
        brain.SetAnimTrigger(Animator.Hash(trigger));
        return $"SET ANIM TRIGGER '{trigger}'";
    }

    static void SetActive(string parameters)
    {
        // A word that is neither true nor false changes nothing.
        if (ScriptText.Truth(parameters) is { } active)
            Players.ForEach(player => player.SceneObject.Active = active);
    }
}
