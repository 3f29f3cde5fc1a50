using Ulvar;

/// <summary>Runs the scenario of a mission; there is one in every level.</summary>
public sealed class ScenarioManager : MonoSingleton<ScenarioManager>
{
    /// <summary>Hands a message to the interactions that play the timeline.</summary>
    public void FireOffMessageFromTimeline(TimelineController timeline, string msg)
    {
        // Scenarios have no interactions yet that could take it.
    }
}
