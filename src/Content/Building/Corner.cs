namespace Vaskel.Content;

/// <summary>One corner of a triangle.</summary>
public readonly record struct Corner(Vector3 Position, Vector3 Normal, Colour Colour);
