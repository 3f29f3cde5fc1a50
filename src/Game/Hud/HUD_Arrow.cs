/// <summary>An arrow that points the way its parent turns. On a reversal it fades out, and in again mirrored.</summary>
public sealed class HUD_Arrow : ScriptComponent
{
    const float Size = 1.75f;
    const float StepAFrame = 0.1f;

    static readonly int Tint = Shader.PropertyId("_TintColor");

    Material? material;
    Colour colour;
    float lastYaw;
    /// <summary>
    /// The sign is the side that the arrow faces. The size of shownDirection is also its opacity,
    /// and it follows direction gradually.
    /// </summary>
    float direction = 1,
        shownDirection;

    float ParentYaw => Transform.Parent?.LocalEulerAngles.Y ?? 0;

    protected override void OnStart()
    {
        lastYaw = ParentYaw;
        material = Get<MeshRenderer>()?.Material;
        colour = material?.GetColour(Tint) ?? default;
    }

    protected override void OnFrame()
    {
        var turn = Ulvar.Math.AngleDiff(float.DegreesToRadians(lastYaw), float.DegreesToRadians(ParentYaw));
        lastYaw = ParentYaw;
        // While the parent is still, the last direction stays.
        if (turn != 0)
            direction = -MathF.Sign(turn);
        // A reversal goes from 1 to -1 in steps of 0.1, about twenty frames, and the arrow is
        // mirrored near 0, where it can't be seen.
        shownDirection += float.Clamp(direction - shownDirection, -StepAFrame, StepAFrame);
        if (shownDirection != 0)
            Transform.LocalScale = new Vector3(MathF.CopySign(Size, shownDirection), Size, Size);
        // Scales the alpha read at the start, so the fading doesn't accumulate.
        material?.SetColour(Tint, colour with { A = colour.A * MathF.Abs(shownDirection) });
    }
}
