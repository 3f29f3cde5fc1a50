/// <summary>Plays an effect's sound at its object in the object's first frame.</summary>
public sealed class SoundOnAppearing : ScriptComponent
{
    public string? sound;

    protected override void OnStart() => Audio.Post(sound, SceneObject);
}
