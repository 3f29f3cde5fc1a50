/// <summary>An animator controller under a name.</summary>
public sealed class AnimKeyValuePair
{
    public string key = "";
    public AnimatorController? value;
}
