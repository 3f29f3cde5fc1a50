/// <summary>Marks its object, a thread of the bullet camera's timeline, as a pose of the camera as seen from the bullet.</summary>
public sealed class ProjectileCameraTransform : Component;
