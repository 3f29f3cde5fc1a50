namespace Vaskel.Content;

/// <summary>Parts that are placed together. They still become one mesh with the rest of their object.</summary>
public sealed class Group : Part
{
    readonly Part[] parts;
    readonly Sight sight;

    internal Group(Part[] parts, Sight sight = Sight.Any) => (this.parts, this.sight) = (parts, sight);

    internal override void AddTo(Assembly assembly, in Matrix4x4 place)
    {
        var outer = assembly.Sight;
        if (sight != Sight.Any)
            assembly.Sight = sight;
        foreach (var part in parts)
            part.AddTo(assembly, Place * place);
        assembly.Sight = outer;
    }
}
