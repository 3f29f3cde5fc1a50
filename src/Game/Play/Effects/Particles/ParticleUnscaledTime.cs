/// <summary>Keeps its object's particles moving while the game's time almost stands still.</summary>
public sealed class ParticleUnscaledTime : ScriptComponent
{
    const float Standstill = 0.01f;

    protected override void OnFrame()
    {
        if (Time.Scale < Standstill)
            Get<ParticleSystem>()?.Advance(Time.UnscaledDelta);
    }
}
