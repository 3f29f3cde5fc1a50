// Player actions that a tutorial may be waiting for.
public sealed partial class GameHUDManager
{
    public const string onZoomEvent = "OnZoom";
    public const string onAimAtTargetEvent = "OnAimAtTarget";
    public const string onSlowMoEvent = "OnSlowMo";
    public const string onArmourPierceEvent = "OnArmourPierce";
    public const string onThermalEvent = "OnThermal";
    public const string onContinueEvent = "OnContinue";
    public const string onNearTargetEvent = "OnNearTarget";
    public const string onBot1Event = "OnBot1";
    public const string onDirArrowEvent = "OnDirArrow";

    public static readonly string[] EventNames =
    [
        onZoomEvent,
        onAimAtTargetEvent,
        onSlowMoEvent,
        onArmourPierceEvent,
        onThermalEvent,
        onContinueEvent,
        onNearTargetEvent,
        onBot1Event,
        onDirArrowEvent,
    ];

    readonly Dictionary<string, Action?> eventDelegates = [];
    readonly HashSet<string> enabledEvents = [];

    /// <summary>The handler stays until the next mission. No effect before the first, or for unknown names.</summary>
    public void RegisterEventHandler(Action? handler, string eventName)
    {
        if (eventDelegates.ContainsKey(eventName))
            eventDelegates[eventName] = handler;
    }

    /// <param name="enable">The text from the script: "true" in any case; anything else means false.</param>
    public void EnableEventMessage(string eventName, string enable)
    {
        if (enable.Equals("true", StringComparison.OrdinalIgnoreCase))
            enabledEvents.Add(eventName);
        else
            enabledEvents.Remove(eventName);
    }

    /// <returns>Whether anything was waiting for the event.</returns>
    public bool ProcessEvent(string eventName)
    {
        if (!enabledEvents.Contains(eventName) || eventDelegates.GetValueOrDefault(eventName) is not { } handler)
            return false;
        handler();
        return true;
    }

    public void DoOnZoomDel() => ProcessEvent(onZoomEvent);

    void ResetEvents()
    {
        foreach (var name in EventNames)
            eventDelegates[name] = null;
        enabledEvents.ExceptWith(EventNames);
    }
}
