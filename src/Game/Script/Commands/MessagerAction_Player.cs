/// <summary>"PLAYER": limits where the player can aim, puts him into cutscenes, and switches him off and on.</summary>
public sealed class MessagerAction_Player : MessagerAction
{
    const float AtOnce = -1; // as a rate

    string reparentTo = ""; // in the next frame
    float lookForwardHoldTime = -1;

    SMk_Player? Spawn => ScenarioManager.Instance?.FindPlayerSpawnByMarkupID(Name);

    static List<PlayerController> Players => [.. PlayerController.GetActivePlayers()];

    protected override void InitActionDictionary()
    {
        base.InitActionDictionary();
        AddAction("CSATTACH", node => reparentTo = node);
        AddAction("CSPOSITION", (node, source) => Spawn?.TakeCutscenePlace(node, source));
        AddAction("AIMCLAMP", limits => ClampYaw(limits, centre: false));
        AddAction("AIMCLAMPCENTRE", limits => ClampYaw(limits, centre: true));
        AddAction("AIMCLAMPV", limits => ClampPitch(limits, centre: false));
        AddAction("AIMCLAMPVCENTRE", limits => ClampPitch(limits, centre: true));
        AddAction("LOOKFORWARD", LookForward);
        AddAction("ACTIVE", SetActive);
        AddAction("ANIMTRIGGER", trigger => Spawn?.GetBrain()?.SetAnimTrigger(Animator.Hash(trigger)));
    }

    protected override void OnFrame()
    {
        if (reparentTo != "")
            Attach();
        if (lookForwardHoldTime > 0 && (lookForwardHoldTime -= Time.Delta) <= 0 && Spawn != null)
            Players.ForEach(player => player.ClearAimAngleLimits(AtOnce));
    }

    void Attach()
    {
        if (Spawn is { } spawn && spawn.ParentTo(reparentTo, reset: true, allowAttachToInactive: true))
            CutsceneManager.Instance?.RegisterCutsceneActor(spawn.GetBrain());
        reparentTo = "";
    }

    static void ClampYaw(string parameters, bool centre)
    {
        var pieces = ScriptText.Pieces(parameters);
        foreach (var player in pieces.Length == 0 ? [] : Players)
        {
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
            if (centre)
                player.CentreYawAngle();
        }
    }

    static void ClampPitch(string parameters, bool centre)
    {
        var pieces = ScriptText.Pieces(parameters);
        foreach (var player in Players)
        {
            if (pieces is ["OFF"])
                player.ClearPitchAngleLimits(AtOnce);
            else if (Limits(pieces, usualRate: 1) is var (least, most, rate))
                player.SetPitchAngleLimits(least, most, rate);
            if (centre)
                player.CentrePitchAngle();
        }
    }

    static (float Least, float Most, float Rate)? Limits(string[] pieces, float usualRate) =>
        ScriptText.Numbers(pieces) switch
        {
            [var either] => (-either, either, usualRate),
            [var least, var most] => (least, most, usualRate),
            [var least, var most, var rate] => (least, most, rate),
            _ => null,
        };

    // Rate; seconds until he may look round again.
    void LookForward(string parameters)
    {
        var pieces = ScriptText.Pieces(parameters);
        lookForwardHoldTime = ScriptText.Number(pieces, 1, usual: 0.25f);
        if (Spawn != null)
            PlayerController.GetActivePlayer()?.SetAimAngleLimits(0, 0, ScriptText.Number(pieces, 0, usual: 0.1f));
    }

    static void SetActive(string parameters)
    {
        if (ScriptText.Truth(parameters) is { } active)
            Players.ForEach(player => player.SceneObject.Active = active);
    }
}
