/// <summary>Keeps its object over the point where a camera shows something in the world.</summary>
public sealed class WorldToUISpace : ScriptComponent
{
    [Authored("mapCamera")]
    public Camera? MapCamera { get; set; }

    [Authored("goEffectRoot")]
    public SceneObject? GoEffectRoot { get; set; }

    protected override void OnFrame()
    {
        if (!MapCamera.Alive() || !GoEffectRoot.Alive())
            return;
        var middle = new Vector3(Screen.Width, Screen.Height, 0) / 2;
        Transform.SetLocalPose(MapCamera.WorldToScreen(GoEffectRoot.Transform.Position) - middle, Quaternion.Identity);
        Transform.LocalScale = Vector3.One;
    }
}
