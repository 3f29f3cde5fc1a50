/// <summary>Puts a level's navigation mesh in use while the level is loaded.</summary>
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
