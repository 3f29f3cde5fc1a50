/// <summary>Marks a thread of the bullet camera's timeline as a camera pose relative to the bullet.</summary>
public sealed class ProjectileCameraTransform : Component;
