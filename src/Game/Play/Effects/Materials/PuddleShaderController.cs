/// <summary>Makes a puddle spread, stay for a while and dry up.</summary>
public sealed class PuddleShaderController : ScriptComponent
{
    public enum Phase
    {
        Expanding = 0,
        Waiting = 1,
        FadingOut = 2,
    }

    const float SecondsToLie = 10;
    const float FramesASecond = 60; // the frame rate for which the rates are meant

    static readonly int edgeMinID = Shader.PropertyId("_EdgeMin");
    static readonly int alphaID = Shader.PropertyId("_Alpha");

    public float edgeMinVal = 0.9f; // the lower the value, the wider the puddle
    public float alphaVal = 1;

    Material? mat; // null unless running
    float time; // seconds in the present phase

    public Phase phase { get; private set; }

    public void RunController() => (mat, time) = (Get<Renderer>()?.Material, 0);

    protected override void OnFrame()
    {
        if (mat == null)
            return;
        time += Time.Delta;
        var pace = time * Time.Delta * FramesASecond; // both changes start slowly and speed up
        switch (phase)
        {
            case Phase.Expanding:
                edgeMinVal -= pace * 0.015f;
                mat.SetFloat(edgeMinID, Math.Clamp(edgeMinVal, 0, 2));
                if (edgeMinVal < 0)
                    (phase, time) = (Phase.Waiting, 0);
                break;
            case Phase.Waiting when time > SecondsToLie:
                (phase, time) = (Phase.FadingOut, 0);
                break;
            case Phase.FadingOut:
                alphaVal -= pace * 0.0005f;
                mat.SetFloat(alphaID, Math.Clamp(alphaVal, 0, 1));
                if (alphaVal < 0)
                    SceneObject.Destroy();
                break;
        }
    }
}
