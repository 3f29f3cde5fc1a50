namespace Ulvar;

/// <summary>A curve: its keys, and how it continues beyond them.</summary>
sealed class SerializationType_AnimationCurve : RecordForm<KeyframeCurve>
{
    public SerializationType_AnimationCurve()
    {
        Key("wmb", curve => curve.PreWrap);
        Key("wme", curve => curve.PostWrap);
        Key(
            "k",
            curve => curve.Keys,
            form: new RecordForm<Keyframe>()
                .Key("t", key => key.Time)
                .Key("v", key => key.Value)
                .Key("it", key => key.InTangent, form: new TangentForm())
                .Key("ot", key => key.OutTangent, form: new TangentForm())
        );
    }

    protected override KeyframeCurve Begin(SceneReader reader, object? current) =>
        new() { PreWrap = WrapMode.Once, PostWrap = WrapMode.Once };
}
