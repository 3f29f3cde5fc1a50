using Vaskel.Content;

namespace Vaskel.Showroom.Exhibits;

/// <summary>The firing range as the player first sees it.</summary>
public sealed class RangeView : Exhibit
{
    public override Vector3 Centre => new(0, 53.6f, 0);

    public override float Distance => 0;

    public override (float Up, float Round) Angle => (8, 0);

    public override void Build() => FiringRange.Make().Copy();

    public override string? FindFault(Picture picture) => null;
}
