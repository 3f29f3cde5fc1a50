using Vaskel.Content;

namespace Vaskel.Showroom.Exhibits;

/// <summary>The firing range's market as a marksman sees it.</summary>
public sealed class MarketThroughScope : Exhibit
{
    public override Vector3 Centre => new(0, 53.6f, 0);

    public override float Distance => 0;

    public override (float Up, float Round) Angle => (10.3f, 5.2f);

    public override float FieldOfView => 7;

    public override void Build() => FiringRange.Make().Copy();

    public override string? FindFault(Picture picture) => null;
}
