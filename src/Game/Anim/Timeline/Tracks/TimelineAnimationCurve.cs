using System.Diagnostics.CodeAnalysis;
using System.Runtime.InteropServices;

namespace Ulvar;

/// <summary>The curve of one number. Copies of a timeline share it, so the game never changes it.</summary>
[SharedValue]
public sealed class TimelineAnimationCurve
{
    public KeyframeCurve curve = new();
    public int hashcode; // 0 until it is first needed

    /// <summary>The same for all curves with the same keys. Stored layouts contain it.</summary>
    public override int GetHashCode() => hashcode != 0 ? hashcode : hashcode = GenerateHashCode(curve);

    /// <summary>A separate copy, for changing the keys.</summary>
    public TimelineAnimationCurve DeepClone()
    {
        var clone = CloneAnimationCurve(curve);
        return new TimelineAnimationCurve { curve = clone, hashcode = GenerateHashCode(clone) };
    }

    [return: NotNullIfNotNull(nameof(curve))]
    public static KeyframeCurve? CloneAnimationCurve(KeyframeCurve? curve) =>
        curve == null
            ? null
            : new KeyframeCurve([.. curve.Keys]) { PreWrap = curve.PreWrap, PostWrap = curve.PostWrap };

    public static int GenerateHashCode(KeyframeCurve curve)
    {
        var keys = curve.Keys;
        const int numbers = 5; // numbers for each key; the last is always 0
        var values = new int[1 + numbers * keys.Length];
        values[0] = keys.Length;
        for (var i = 0; i < keys.Length; i++)
        {
            var key = keys[i];
            ReadOnlySpan<float> parts = [key.InTangent, key.OutTangent, key.Value, key.Time];
            MemoryMarshal.Cast<float, int>(parts).CopyTo(values.AsSpan(1 + numbers * i));
        }
        return Helper.MD5GenerateHash(values);
    }
}
