/// <summary>Brings a level's navigation mesh into force while the level is there.</summary>
public sealed class LevelNavigation : ScriptComponent
{
    public NavigationMesh? mesh;

    protected override void OnEnabled() => Navigation.Mesh = mesh;

    protected override void OnDisabled()
    {
        if (Navigation.Mesh == mesh)
            Navigation.Mesh = null;
    }
}
