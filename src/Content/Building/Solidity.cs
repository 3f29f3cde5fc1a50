namespace Vaskel.Content;

/// <summary>Makes an object solid for bullets and bodies.</summary>
/// <param name="shapes">What is solid; if empty, everything that is drawn except leaves, cloth and water.</param>
sealed class Solidity(Shape[] shapes) : Part
{
    internal override void AddTo(Assembly assembly, in Matrix4x4 place)
    {
        assembly.Solid = true;
        foreach (var shape in shapes)
            assembly.AddSolid(shape, Place * place);
    }
}
