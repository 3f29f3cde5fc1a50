namespace Vaskel.Content.Characters;

/// <param name="Parent">The number of the bone that it hangs from; -1 for none.</param>
/// <param name="Place">Where it starts on a person of the planned height, from the point between the feet.</param>
/// <param name="Path">Its name after those of the bones that it hangs from.</param>
public readonly record struct PlannedBone(string Name, int Parent, Vector3 Place, string Path);
