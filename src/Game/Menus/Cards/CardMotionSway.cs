using Ulvar;

/// <summary>Rocks a card or a model gently, in real time, each in a phase of its own.</summary>
public sealed class CardMotionSway : ScriptComponent
{
    const float TimeScaleX = 0.8f; // radians of phase a second
    const float TimeScaleY = 1;
    const float ValueScaleY = 12; // degrees

    public bool smallrotate; // draws its phase from fewer numbers

    float time;
    float random; // the phase; one is drawn at the start if it is 0
    float valueScaleX = 3;

    public float GetRandom() => random;

    /// <summary>Objects with the same phase move in step.</summary>
    public void SetRandom(float phase) => random = phase;

    /// <summary>Makes it turn, and hardly nod any more.</summary>
    public void SetForLoadout() => valueScaleX = 0.5f;

    protected override void OnStart()
    {
        if (random == 0)
            random = Rand.RandomFast(smallrotate ? 15 : 90);
    }

    protected override void OnFrame()
    {
        time += Time.UnscaledDelta;
        Transform.LocalEulerAngles = new Vector3(
            MathF.Sin(time * TimeScaleX + random) * valueScaleX,
            MathF.Cos(time * TimeScaleY + random) * ValueScaleY,
            0
        );
    }
}
