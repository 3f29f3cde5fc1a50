namespace Vaskel.Content;

/// <summary>Says how small parts must be for the object to do without them from afar.</summary>
sealed class SmallParts(float metres) : Part
{
    internal override void AddTo(Assembly assembly, in Matrix4x4 place) => assembly.SmallPart = metres;
}
