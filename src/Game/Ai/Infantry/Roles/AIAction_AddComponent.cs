/// <summary>Makes sure that the brain's object has a component.</summary>
public sealed class AIAction_AddComponent<T> : AIAction
    where T : Component, new()
{
    public override string ActionTokenName() => "addcomponent_" + typeof(T).Name.ToLowerInvariant();

    public override void InitialiseAction() => Brain.OnComponentAdd(Brain.SceneObject.GetOrAdd<T>());

    public override int EvaluateWeight() => EvaluationForceRemove();
}
