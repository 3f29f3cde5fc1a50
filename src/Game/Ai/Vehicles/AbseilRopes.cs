/// <summary>Lets a helicopter's ropes out while it hovers, and hauls them in when it flies on. They hang from its origin.</summary>
public sealed class AbseilRopes : ScriptComponent
{
    const float Coiled = 0.05f; // of their length

    public float hoverSpeed = 4; // metres a second over the ground, below which they are let out
    public float secondsToFall = 0.8f;

    Vector3 before;
    float paidOut;

    protected override void OnEnabled() => (before, paidOut) = (Transform.Position, Coiled);

    protected override void OnLateFrame()
    {
        var hovers = Bearing.Distance(before, Transform.Position) < hoverSpeed * Time.Delta;
        before = Transform.Position;
        paidOut = Math.Clamp(paidOut + (hovers ? Time.Delta : -Time.Delta) / secondsToFall, Coiled, 1);
        Transform.LocalScale = new(1, paidOut, 1);
    }
}
