namespace Vaskel.Content;

/// <summary>Parts that are placed together. They still become one mesh with the rest of their object.</summary>
public sealed class Group(params Part[] parts) : Part
{
    internal override void AddTo(Assembly assembly, in Matrix4x4 place)
    {
        foreach (var part in parts)
            part.AddTo(assembly, Place * place);
    }
}
