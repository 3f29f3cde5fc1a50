/// <summary>Makes an effect heard: posts a sound from where its object is in its first frame.</summary>
public sealed class SoundOnAppearing : ScriptComponent
{
    public string? sound;

    protected override void OnStart() => Audio.Post(sound, SceneObject);
}
