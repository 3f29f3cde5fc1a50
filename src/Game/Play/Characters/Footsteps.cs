/// <summary>Makes steps heard when the clips of the animator on this object put a foot down.</summary>
public sealed class Footsteps : ScriptComponent
{
    public string sound = "Foley/Step_Earth";

    public void OnStep() => Audio.Post(sound, SceneObject);
}
