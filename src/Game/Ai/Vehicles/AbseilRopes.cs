/// <summary>Lowers a helicopter's ropes while it hovers, and pulls them in when it flies on.</summary>
public sealed class AbseilRopes : ScriptComponent
{
    const float Coiled = 0.05f; // share of their length

    public float hoverSpeed = 4; // metres a second over the ground; slower than this, the ropes come down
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
