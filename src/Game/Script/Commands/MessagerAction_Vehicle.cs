/// <summary>"VEHICLE": puts riders on a vehicle, changes its path, and sends "EMPTY" when all have left.</summary>
public sealed partial class MessagerAction_Vehicle : MessagerAction
{
    /// <summary>
    /// Set when a spawn boards, and cleared when "EMPTY" is sent, so a vehicle that nobody has
    /// boarded stays silent and each emptying is reported once.
    /// </summary>
    bool sendDecampMessage;

    /// <summary>The marker whose script is currently setting a vehicle's parameters; otherwise null.</summary>
    public static MarkUp? SetParamsSourceMarkUp { get; private set; }

    SMk_Spawn? Spawn => SMk_Spawn.Named(Name);

    /// <summary>
    /// Null while the vehicle hasn't spawned or has no such action; callers then do nothing.
    /// </summary>
    AIAction_PathVehicle? PathVehicle => Spawn?.GetBrain()?.FindAIAction<AIAction_PathVehicle>();

    public void PlayCutsceneAnim(string param) => MessagerAction_Spawn.PlayCutsceneClip(Spawn?.GetBrain(), param);

    protected override void InitActionDictionary()
    {
        base.InitActionDictionary();
        AddAction("PARENT", BoardPassenger);
        AddAction("DRIVER", BoardDriver);
        // A gunner boards just as a driver does: placed exactly on the seat, and not counted as a
        // passenger.
        AddAction("WEAPON", BoardDriver);
        AddAction("ABSEILER", BoardAbseiler);
        AddAction("REPATH", Repath);
        AddAction("DECAMP", Decamp);
        AddAction("SETPARAMS", SetParams);
        AddAction("COVERCONFIG", (pairs, source) => Configure("Cover", pairs, source));
        AddAction("STRAFEPATHCONFIG", (pairs, source) => Configure("StrafePath", pairs, source));
        AddAction("TRANSPATHCONFIG", (pairs, source) => Configure("TransPath", pairs, source));
        AddAction("DIRECTTRANSPATHCONFIG", (pairs, source) => Configure("TransPath", pairs, source));
    }

    protected override void Command_Default(string parameters, SceneObject source) =>
        MessagerAction_Spawn.SpawnOrTag(Spawn, parameters);

    protected override void OnFrame()
    {
        // A missing vehicle gives null, which isn't true, so the message stays due.
        if (!sendDecampMessage || PathVehicle?.PassengersDecamped() != true)
            return;
        // Cleared before sending, because the script may answer by boarding someone, which sets it
        // again.
        sendDecampMessage = false;
        MessageSend(Messager_Constants.msgVEHICLE_Empty);
    }

    void Repath(string pathName)
    {
        // An unknown path name leaves the vehicle on its present path.
        if (ScenarioManager.Instance?.GetPathByName(pathName, false) is { } path)
            PathVehicle?.SwapPath(path, forceToStartOfPath: false);
    }

    // This command only works for players.
    void Decamp(string riderName)
    {
        if (PathVehicle != null && SMk_Spawn.Named(riderName) is SMk_Player player)
            player.GetBrain()?.FindAIAction<AIAction_Passenger>()?.DecampMe(reparent: true);
    }

    // Sets defaults, then the script's values, and commits them all to the cover or path with the source's name.
    void Configure(string what, string parameters, SceneObject source)
    {
        // On a marker M, "A:x=1:y=2" with Cover becomes
        // "A:Cover_UseDefaults=true:x=1:y=2:Cover_CommitParams=M". The order matters: defaults set
        // later would overwrite the script's values, and values after the commit would come too
        // late for it. Without a colon, nothing is set.
        if (parameters.Split(':', 2) is [var token, var pairs])
            SetParams($"{token}:{what}_UseDefaults=true:{pairs}:{what}_CommitParams={source.Name}", source);
    }

    void SetParams(string behaviour, SceneObject source)
    {
        if (Spawn?.GetBrain() is not { } brain)
            return;
        // Static, so that code run by the call below can see which marker asks. It holds only
        // during that call.
        SetParamsSourceMarkUp = source.Get<MarkUp>();
        try
        {
            brain.SetExistingActionsInstanceParameters(AIBrainManager.BuildActionParametersCache(behaviour));
        }
        catch (Exception error)
        {
            // Bad parameters are logged and not thrown on, so the marker is still cleared below.
            Log.Error($"#MessagerAction_Vehicle# SetParams: {error.GetBaseException().Message}", this);
        }
        SetParamsSourceMarkUp = null;
    }
}
