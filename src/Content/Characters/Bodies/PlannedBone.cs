namespace Vaskel.Content.Characters;

/// <param name="Parent">The number of the bone that this one hangs from; -1 if there is none.</param>
/// <param name="Place">Where it starts on a person of the planned height, from the point between the feet.</param>
/// <param name="Path">The names of the bones that it hangs from, and its own.</param>
public readonly record struct PlannedBone(string Name, int Parent, Vector3 Place, string Path);
