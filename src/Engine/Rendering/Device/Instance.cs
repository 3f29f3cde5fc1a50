using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Vaskel;

/// <summary>The place and the light of one of several equal meshes, as the graphics device reads them.</summary>
[StructLayout(LayoutKind.Sequential)]
readonly struct Instance
{
    public static readonly int Size = Unsafe.SizeOf<Instance>();

    readonly Vector4 x,
        y,
        z;
    readonly Vector4 light; // ambient; w: 1 if shadows fall on it
    readonly Vector4 area; // of the light map

    public Instance(in Matrix4x4 toWorld, bool receivesShadows, Vector4 ambient, Vector4 lightMapArea = default)
    {
        x = new Vector4(toWorld.M11, toWorld.M21, toWorld.M31, toWorld.M41);
        y = new Vector4(toWorld.M12, toWorld.M22, toWorld.M32, toWorld.M42);
        z = new Vector4(toWorld.M13, toWorld.M23, toWorld.M33, toWorld.M43);
        light = ambient with { W = receivesShadows ? 1 : 0 };
        area = lightMapArea;
    }
}
