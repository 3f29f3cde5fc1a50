namespace Vaskel;

// Parameters and states are identified by the hash of their name; a state's includes its layer, as in "Upperbody.Fire".
public sealed partial class Animator
{
    public IReadOnlyList<AnimatorParameter> Parameters => controller.Alive() ? controller.parameters : [];

    /// <summary>The hash of a name; never 0.</summary>
    public static int Hash(string name)
    {
        // FNV-1a
        var hash = 2166136261;
        foreach (var letter in name)
            hash = (hash ^ letter) * 16777619;
        return hash == 0 ? 1 : (int)hash;
    }

    /// <summary>0 if the controller lacks the parameter; setting it then does nothing.</summary>
    public float GetFloat(int parameter) => (float)Get(parameter);

    public int GetInt(int parameter) => (int)Get(parameter);

    /// <summary>Also whether a trigger is still set.</summary>
    public bool GetBool(int parameter) => Get(parameter) != 0;

    public void SetFloat(int parameter, float value) => Playback?.Values.Set(parameter, value);

    public void SetInt(int parameter, int value) => Playback?.Values.Set(parameter, value);

    public void SetBool(int parameter, bool value) => Playback?.Values.Set(parameter, value ? 1 : 0);

    public void SetTrigger(int parameter) => SetBool(parameter, true);

    public void ResetTrigger(int parameter) => SetBool(parameter, false);

    public void SetLayerWeight(int layer, float weight)
    {
        if (Layer(layer) is { } found)
            found.Weight = weight;
    }

    /// <summary>The state that a layer plays. During a transition, the next one is <see cref="NextState"/>.</summary>
    public AnimatorStateRecord CurrentState(int layer) => Layer(layer)?.Current ?? default;

    public AnimatorStateRecord NextState(int layer) => Layer(layer)?.Next ?? default;

    /// <summary>
    /// Switches to a state at once, starting at a normalised time; the next frame shows it. The name may include the
    /// layer or not, and 0 means the state that is playing. Does nothing if the layer lacks the state.
    /// </summary>
    public void Play(int state, int layer = 0, float normalisedTime = 0)
    {
        if (Layer(layer) is { } found)
            found.Play(state, normalisedTime);
    }

    double Get(int parameter) => Playback?.Values.Get(parameter) ?? 0;

    LayerPlayback? Layer(int index) =>
        Playback is { } current && (uint)index < (uint)current.Layers.Length ? current.Layers[index] : null;
}
