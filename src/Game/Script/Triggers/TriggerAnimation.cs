/// <summary>Lets links play the clip of its object.</summary>
public sealed class TriggerAnimation : Trigger
{
    [TriggerFunction]
    public void PlayDefaultAnimation() => SceneObject.GetBelow<ClipPlayer>()?.Play();
}
