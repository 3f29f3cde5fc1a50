namespace Ulvar;

/// <summary>Treats numbers, vectors, quaternions and colours as up to four floats, so that one node fits all.</summary>
static class Components
{
    static readonly EaseValue curve = new();

    /// <summary>0 if the type isn't made of floats.</summary>
    public static int CountOf(Type type) =>
        type == typeof(float) ? 1
        : type == typeof(Vector2) ? 2
        : type == typeof(Vector3) ? 3
        : type == typeof(Vector4) || type == typeof(Quaternion) || type == typeof(Colour) ? 4
        : 0;

    /// <summary>Any floats that the value lacks are 0.</summary>
    public static Vector4 Of<T>(T value) =>
        value switch
        {
            float number => new Vector4(number, 0, 0, 0),
            Vector2 vector => new Vector4(vector, 0, 0),
            Vector3 vector => new Vector4(vector, 0),
            Vector4 vector => vector,
            Quaternion rotation => rotation.AsVector4(),
            Colour colour => colour,
            _ => default,
        };

    /// <summary>Doesn't box anything: the compiler keeps only the line for the type.</summary>
    public static T To<T>(Vector4 parts) =>
        typeof(T) == typeof(float) ? (T)(object)parts.X
        : typeof(T) == typeof(Vector2) ? (T)(object)parts.AsVector2()
        : typeof(T) == typeof(Vector3) ? (T)(object)parts.AsVector3()
        : typeof(T) == typeof(Quaternion) ? (T)(object)parts.AsQuaternion()
        : typeof(T) == typeof(Colour) ? (T)(object)new Colour(parts.X, parts.Y, parts.Z, parts.W)
        : (T)(object)parts;

    public static object To(Type type, Vector4 parts) =>
        type == typeof(float) ? parts.X
        : type == typeof(Vector2) ? parts.AsVector2()
        : type == typeof(Vector3) ? parts.AsVector3()
        : type == typeof(Quaternion) ? parts.AsQuaternion()
        : type == typeof(Colour) ? To<Colour>(parts)
        : (object)parts;

    /// <summary>The eased value at a time between the start and the end.</summary>
    public static T Eased<T>(T start, T end, EasingFunctions.EaseType type, float time, float duration)
    {
        curve.SetType(type);
        var (from, change, parts) = (Of(start), Of(end) - Of(start), Vector4.Zero);
        for (var i = 0; i < CountOf(typeof(T)); i++)
            parts[i] = curve.Calculate(time, from[i], change[i], duration);
        return To<T>(parts);
    }
}
