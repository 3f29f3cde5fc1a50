/// <summary>Marks the point of a rig where the light for all its parts is sampled.</summary>
public sealed class LightProbeAnchor : Component;
