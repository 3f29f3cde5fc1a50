namespace Vaskel;

/// <summary>
/// How a clip moves bones, frame by frame. Bones that stay still come last, with a single value each after all frames.
/// Each bone is named by its path from the animated object down, such as "Hips/Spine".
/// </summary>
sealed class BoneTracks<T>(string[] bones, int moving, T[] values)
{
    public string[] Bones => bones;

    /// <summary>How many of the bones move.</summary>
    public int Moving => moving;

    public T[] Values => values;

    public ReadOnlySpan<T> Frame(int index) => values.AsSpan(index * moving, moving);

    public ReadOnlySpan<T> Still => values.AsSpan(values.Length - (bones.Length - moving));
}
