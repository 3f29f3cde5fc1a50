using System.Reflection;

/// <summary>Marks a method that a <see cref="TriggerLink"/> may call. Links can't call any others.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class TriggerFunctionAttribute : Attribute;

/// <summary>What to call when a trigger raises an event.</summary>
public sealed class TriggerLink
{
    public string triggerEvent = "";
    public Component? targetComponent; // all components on the same object are called
    public string targetFunction = "";

    /// <summary>Whether a missing target was reported. Shapes raise events in every step, so once is enough.</summary>
    internal bool IsReported { get; set; }
}

/// <summary>Turns the events of the triggers on its object into calls on other objects.</summary>
public sealed class TriggerLinks : ScriptComponent
{
    const int DeepestChain = 32;

    public List<TriggerLink> links = [];

    int depth;

    /// <param name="param">Passed to functions that take an argument.</param>
    public void TriggerEvent(string name, object? param = null)
    {
        if (depth == DeepestChain)
        {
            Log.Error(
                $"[TRIGGER] \"{name}\" at {Name} sets itself off without end; the rest of the chain is dropped",
                this
            );
            return;
        }
        depth++;
        foreach (var link in links)
        {
            if (link.triggerEvent == name && link.targetComponent.Alive())
                Run(link, link.targetComponent.SceneObject, param);
        }
        depth--;
    }

    [TriggerFunction]
    public void ActivateGameObject() => SceneObject.Active = true;

    [TriggerFunction]
    public void ActivateGameObjectUpdateTimelines() => SceneObject.Active = true;

    [TriggerFunction]
    public void DeactivateGameObject() => SceneObject.Active = false;

    protected override void OnEnabled() => TriggerEvent("OnTriggerEnable");

    protected override void OnDisabled() => TriggerEvent("OnTriggerDisable");

    void Run(TriggerLink link, SceneObject target, object? param)
    {
        var function = link.targetFunction;
        // Objects can be activated even if they have no links themselves.
        if (param == null && function is nameof(ActivateGameObject) or nameof(ActivateGameObjectUpdateTimelines))
        {
            target.Active = true;
            if (function == nameof(ActivateGameObjectUpdateTimelines))
                target.GetBelow<Ulvar.TimelineController>()?.UpdateTimeline();
            return;
        }
        var scripts = target.GetAll<ScriptComponent>().FindAll(script => Offers(script, function, param));
        scripts.ForEach(script => script.Call(function, param));
        if (scripts.Count > 0 || link.IsReported)
            return;
        link.IsReported = true;
        Log.Error(
            $"[TRIGGER] Nothing at {target.Name} offers \"{function}\" for \"{link.triggerEvent}\"; the link from {Name} does nothing",
            this
        );
    }

    static bool Offers(ScriptComponent script, string function, object? param) =>
        script.GetType().GetMethods().Where(method => method.Name == function).ToList() is [var only]
        && only.IsDefined(typeof(TriggerFunctionAttribute))
        && Array.TrueForAll(only.GetParameters(), taken => taken.ParameterType.IsInstanceOfType(param));
}
