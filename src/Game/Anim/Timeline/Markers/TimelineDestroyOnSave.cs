namespace Ulvar;

/// <summary>Marks an object that only helps to build a timeline: it goes as soon as it wakes in the game.</summary>
public sealed class TimelineDestroyOnSave : Component
{
    protected override void OnWake() => SceneObject.Destroy();
}
