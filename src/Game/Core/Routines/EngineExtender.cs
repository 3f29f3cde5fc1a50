using System.Collections;

/// <summary>The shared host for routines that don't belong to a particular object.</summary>
public sealed class EngineExtender : ScriptComponent
{
    static EngineExtender? _instance;

    public static EngineExtender Instance
    {
        get
        {
            if (_instance.Alive())
                return _instance;
            var host = new SceneObject("EngineExtender") { SaveFlags = SaveFlags.HiddenAndNeverSaved };
            host.SurviveSceneLoads();
            return _instance = host.Add<EngineExtender>();
        }
    }

    /// <summary>Calls a function each frame for a number of seconds, with progress eased from 0 to exactly 1.</summary>
    public static IEnumerator Step(float T, Action<float> step)
    {
        var progress = 0f;
        while (true)
        {
            progress = Time.Delta < T ? MathF.Min(progress + Time.Delta / T, 1) : 1;
            step(progress * progress * (3 - 2 * progress));
            if (progress == 1)
                yield break;
            yield return null;
        }
    }
}
