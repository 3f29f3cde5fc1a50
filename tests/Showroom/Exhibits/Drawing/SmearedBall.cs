namespace Vaskel.Showroom.Exhibits;

/// <summary>A ball that flies to the right, too fast for the eye: its back lags behind.</summary>
public sealed class SmearedBall : Exhibit
{
    public override (float Up, float Round) Angle => (0, 0);

    public override void Build()
    {
        var smear = new Material(Shader.Find("Ulvar/Smear"));
        smear.SetVector("_MotionVector", new Vector4(2.5f, 0, 0, 0));
        var ball = new Shapes().Ball(default, 0.5f, 24, new Colour(1, 0.2f, 0.1f)).ToMesh("Ball");
        ball.Normals = [.. ball.Vertices.Select(corner => corner.Normalised())]; // flat sides would fly apart
        Shapes.Show("Ball", ball, smear).Transform.Position = Centre;
    }

    public override string? FindFault(Picture picture)
    {
        bool IsBall(float x) => picture.At(x, 0.5f) is var colour && colour.R > colour.B * 2;
        return !IsBall(0.3f) ? "The ball leaves no smear"
            : !IsBall(0.53f) || IsBall(0.58f) ? "The ball's front isn't where it belongs"
            : null;
    }
}
