/// <summary>Marks the point of a rig at which the light is taken for all its parts.</summary>
public sealed class LightProbeAnchor : Component;
