/// <summary>Moves what a camera sees within its picture, without turning it.</summary>
public sealed class LensShift : ScriptComponent
{
    public Vector2 shift; // to the right and up, in halves of the picture

    protected override void OnEnabled()
    {
        if (Get<Camera>() is { } camera)
            camera.ProjectionMatrix =
                Projection.Perspective(camera.FieldOfView, camera.Aspect, camera.Near, camera.Far)
                * Matrix4x4.CreateTranslation(shift.X, shift.Y, 0);
    }
}
