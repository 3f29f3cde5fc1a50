/// <summary>Scales its object once, to fill the picture of the display's 3D camera.</summary>
public sealed class HUD_ScaleToScreen : ScriptComponent
{
    protected override void OnStart()
    {
        if (Find.Named("3DHUDCamera")?.Get<Camera>() is not { } camera)
            return;
        var depth = (camera.Near + camera.Far) / 2;
        var across =
            camera.ScreenToWorld(new Vector3(Screen.Width, 0, depth))
            - camera.ScreenToWorld(new Vector3(0, Screen.Height, depth));
        Transform.LocalScale = across with { Z = 1 };
    }
}
