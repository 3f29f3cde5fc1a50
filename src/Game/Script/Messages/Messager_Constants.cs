/// <summary>The words that the game sends to scripts, and the script commands that code needs.</summary>
public static class Messager_Constants
{
    public const string msgGEN_StartUp = "STARTUP";
    public const string msgGEN_LevelInit = "LEVELINIT";
    /// <summary>
    /// Compile looks for this text anywhere in a command's name. INITREPEAT has to contain it, or
    /// such commands would only be kept and not run at once.
    /// </summary>
    public const string msgGEN_Init = "INIT";
    public const string msgGEN_InitRepeat = "INITREPEAT";

    public const string msgLVL_ObjectivesMet = "OBJECTIVESMET";
    /// <summary>
    /// The underscore survives only after a colon: "X:KILLSHOT_OBJECTIVECOMPLETE" keeps the word
    /// whole, but without "X:" it is split into a type and a command.
    /// </summary>
    public const string msgLVL_KillshotMade = "KILLSHOT_OBJECTIVECOMPLETE";
    public const string msgLVL_ALERT = "ALERT";
    public const string msgLVL_PlayerShot = "PLAYERSHOT";

    public const string msgAI_ArriveAt = "ARRIVE@";
    public const string msgAI_ReadyAt = "READY@";
    public const string msgAI_Action = "ACTION";
    public const string msgAI_PathGo = "PATHGO";
    public const string msgAI_Death = "DEATH";
    public const string msgAI_RELOADED = "RELOADED";
    public const string msgAI_SPAWNED = "SPAWNED";
    public const string msgAI_DECAMPED = "DECAMP";
    public const string msgAI_BreachComplete = "BREACHCOMPLETE";

    // The player's actions, for tutorials.
    public const string msgAI_Zoom = "ZOOM";
    public const string msgAI_AimAtTarget = "AIMATTARGET";
    public const string msgAI_NearTarget = "NEARTARGET";
    public const string msgAI_SlowMo = "SLOWMO";
    public const string msgAI_Thermal = "THERMAL";
    public const string msgAI_ArmourPierce = "ARMOURPIERCE";
    public const string msgAI_Continue = "CONTINUE";
    public const string msgAI_Bot1 = "BOT1";
    public const string msgAI_DirArrow = "DIRARROW";

    // Words that end in "@" are followed by a number.
    public const string msgTIMER_Expire = "EXPIRE";
    /// <summary>
    /// MessageSend compares whole words, so "MSG@5" doesn't start a command that waits for "MSG@".
    /// </summary>
    public const string msgTIMER_ReachTime = "MSG@";
    public const string msgTIMER_ReachTimeIndex = "MSGI@";
    /// <summary>
    /// The same text as msgTIMER_Expire, so a command that waits for one also runs for the other.
    /// </summary>
    public const string msgCOUNTER_Expires = "EXPIRE";
    public const string msgCOUNTER_Count = "COUNT@";
    public const string msgSPAWNER_DeathCount = "DEATH@";
    public const string msgVEHICLE_Empty = "EMPTY";

    /// <summary>
    /// Command names are matched by exact case, unlike words. A script writes "SPAWN_SPAWN" for
    /// this one, as "SPAWN" alone means the default command.
    /// </summary>
    public const string cmdSPAWN_spawn = "SPAWN";
    public const string cmdSPAWN_tag = "TAGENEMY";
    public const string cmdGO_go = "GO";
}
