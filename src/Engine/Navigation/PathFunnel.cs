namespace Vaskel;

/// <summary>Lets its character's paths run straight from corner to corner, as if they were strings pulled tight.</summary>
public sealed class PathFunnel : Component;
