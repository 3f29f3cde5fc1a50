namespace Vaskel.Showroom.Exhibits;

/// <summary>What happens to a thing whose shader doesn't compile: the log names the line, the thing is pink.</summary>
public sealed class BrokenShader : Exhibit
{
    public override int ExpectedErrors => 1;

    public override void Build()
    {
        var shader = new Shader(
            "Careless",
            "#ifdef FRAGMENT\nvoid main() {\n    result = colour of the sky;\n}\n#endif\n"
        );
        new Shapes().Ball(new(0, 1, 0), 1, 16, Colour.White).Show("Ball", new Material(shader));
    }

    public override string? FindFault(Picture picture) =>
        picture.At(0.5f, 0.5f) is { R: > 0.9f, G: < 0.1f, B: > 0.7f } ? null : "The ball isn't pink";
}
