namespace Vaskel.Showroom.Exhibits;

/// <summary>
/// What stands in for things that are damaged, each with a line in the log that names it: a shader that doesn't compile, a
/// mesh that contradicts itself, a texture that can't be read.
/// </summary>
public sealed class DamagedThings : Exhibit
{
    public override int ExpectedErrors => 3;

    public override (float Up, float Round) Angle => (15, 0);

    public override void Build()
    {
        var careless = "#ifdef FRAGMENT\nvoid main() {\n    result = colour of the sky;\n}\n#endif\n";
        new Shapes()
            .Ball(new(-2, 1, 0), 0.7f, 16, Colour.White)
            .Show("Ball", new Material(new Shader("Careless", careless)));

        var plain = new Material(Shader.Find("Ulvar/Scenery"));
        var torn = new Shapes().Ball(default, 0.7f, 16, Colour.White).ToMesh("Torn");
        torn.Indices[5] = 70000;
        Shapes.Show("Torn", torn, plain).Transform.Position = new Vector3(0, 1, 0);

        var unreadable = new Texture2D(1, 1) { Name = "Unreadable", Filter = TextureFilter.Nearest };
        unreadable.Load([1, 2, 3, 4]);
        new Shapes()
            .Side(Colour.White, new(1.3f, 0.3f, 0), new(1.3f, 1.7f, 0), new(2.7f, 1.7f, 0), new(2.7f, 0.3f, 0))
            .Show("Picture", new Material(Shader.Find("Ulvar/GUI/Diffuse")) { MainTexture = unreadable });
    }

    public override string? FindFault(Picture picture)
    {
        bool IsPink(float x) =>
            picture.Mean(x, 0.45f, 0.04f, 0.08f) is var colour && colour.R > colour.G * 3 && colour.B > colour.G * 3;
        return !IsPink(0.27f) ? "The ball isn't pink"
            : !IsPink(0.48f) ? "No block stands in for the mesh"
            : !IsPink(0.69f) ? "No pattern stands in for the texture"
            : null;
    }
}
