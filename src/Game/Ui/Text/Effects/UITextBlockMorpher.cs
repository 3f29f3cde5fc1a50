/// <summary>Makes the letters of the text beside it grow or slide in one by one, then out again, repeatedly.</summary>
public sealed class UITextBlockMorpher : ScriptComponent, IGlyphEffect
{
    public MorphType type = MorphType.slideRight;
    public float speed = 2; // timer units a second; each letter takes one unit
    public float morphFrequency = 0.1f; // timer units from one letter to the next
    public bool dir = true; // whether the letters are coming in

    float timer;

    public enum MorphType
    {
        growRight = 0,
        slideRight = 1,
        slideDown = 2,
    }

    void IGlyphEffect.Apply(Span<GlyphQuad> quads)
    {
        for (var i = 0; i < quads.Length; i++)
        {
            var (shown, place, uv) = (Math.Clamp(timer - i * morphFrequency, 0, 1), quads[i].Place, quads[i].UV);
            (quads[i].Place, quads[i].UV) = type switch
            {
                MorphType.growRight => (
                    place with
                    {
                        Width = place.Width * shown,
                    },
                    uv with
                    {
                        Width = uv.Width * shown,
                    }
                ),
                MorphType.slideRight => (
                    place with
                    {
                        Width = place.Width * shown,
                    },
                    uv with
                    {
                        XMin = uv.XMax - uv.Width * shown,
                    }
                ),
                _ => (place with { Height = place.Height * shown }, uv with { YMin = uv.YMax - uv.Height * shown }),
            };
        }
    }

    protected override void OnFrame()
    {
        if (Get<UITextBlock>() is not { Quads.Count: > 0 and var count } text)
            return;
        var end = 1 + (count - 1) * morphFrequency;
        timer = Math.Clamp(timer + Time.Delta * (dir ? speed : -speed), 0, end);
        if (timer == (dir ? end : 0))
            dir = !dir;
        text.InvalidateMesh();
    }

    protected override void OnDisabled() => Get<UITextBlock>()?.InvalidateMesh();
}
