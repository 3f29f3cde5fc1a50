namespace Vaskel;

/// <summary>Makes its character's paths run straight from corner to corner, like strings pulled tight.</summary>
public sealed class PathFunnel : Component;
