namespace Vaskel.Content;

/// <summary>Says what an object is made of, for the sound of what hits it.</summary>
sealed class Substance(string name) : Part
{
    internal override void AddTo(Assembly assembly, in Matrix4x4 place) => assembly.Object.Tag = name;
}
