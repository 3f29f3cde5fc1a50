/// <summary>Scales its object from one size to another each time it is enabled.</summary>
public sealed class EaseScaleIn : ScriptComponent
{
    public float tweenTime = 0.5f;
    public float startScale;
    public float endScale = 1;
    public float tweenDelay;
    public TweenEase easyingType;

    protected override void OnEnabled()
    {
        Transform.LocalScale = new Vector3(startScale);
        Tween.Scale(SceneObject, new Vector3(endScale), tweenTime).Delay(tweenDelay).Ease(easyingType);
    }
}
