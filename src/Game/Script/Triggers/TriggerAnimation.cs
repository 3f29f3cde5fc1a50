/// <summary>Lets links play its object's clip.</summary>
public sealed class TriggerAnimation : Trigger
{
    [TriggerFunction]
    public void PlayDefaultAnimation() => SceneObject.GetBelow<ClipPlayer>()?.Play();
}
