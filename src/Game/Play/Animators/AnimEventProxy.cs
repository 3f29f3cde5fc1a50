/// <summary>Passes the calls that a character's clips make on to its brain, or to the level.</summary>
public sealed class AnimEventProxy : ScriptComponent
{
    AIBrain? brain;

    public void InitialiseAnimEventProxy(AIBrain? owner) => brain = owner;

    /// <summary>
    /// A brain that is no longer alive comes back as null, so the handlers that use this drop their
    /// call.
    /// </summary>
    public AIBrain? GetBrain() => brain.Alive() ? brain : null;

    /// <summary>
    /// Passes events on even when their text is empty, unlike the other handlers.
    /// </summary>
    public void OnAnimEvent_MessageRelay(AnimationEvent evt) => GetBrain()?.OnAnimEvent_MessageRelay(evt);

    public void AnimEventPlaySound(AnimationEvent evt)
    {
        if (evt.Text.Length > 0)
            GetBrain()?.AnimEventPlaySound(evt.Text);
    }

    public void OnAnimEvent_LevelMessage(AnimationEvent evt)
    {
        // Needs no brain, only a ScenarioManager, and sends this object along with the text.
        if (evt.Text.Length > 0)
            ScenarioManager.Instance?.SendLevelMessage(evt.Text, SceneObject);
    }

    public void OnAnimEvent_AIBrainHandler(AnimationEvent evt)
    {
        if (evt.Text.Length > 0)
            GetBrain()?.OnAnimEvent_AIBrainHandler(evt);
    }
}
