namespace Ulvar;

/// <summary>Marks an object only needed for editing a timeline. It is destroyed when it wakes in the game.</summary>
public sealed class TimelineDestroyOnSave : Component
{
    protected override void OnWake() => SceneObject.Destroy();
}
