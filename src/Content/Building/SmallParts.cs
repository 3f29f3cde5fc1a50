namespace Vaskel.Content;

/// <summary>Says how small the parts are that an object can do without from afar.</summary>
sealed class SmallParts(float metres) : Part
{
    internal override void AddTo(Assembly assembly, in Matrix4x4 place) => assembly.SmallPart = metres;
}
