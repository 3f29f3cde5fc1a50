namespace Vaskel;

/// <summary>A number over a clip's time, in seconds. It drives the animator's parameter of that name.</summary>
public sealed record ClipCurve(string Parameter, KeyframeCurve Curve);
