namespace Vaskel.Content;

/// <summary>Says that an object throws no shadow.</summary>
sealed class Shadowless : Part
{
    internal override void AddTo(Assembly assembly, in Matrix4x4 place) => assembly.ShadowCasting = ShadowCasting.Off;
}
