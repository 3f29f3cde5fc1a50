/// <summary>Makes and keeps the preview pictures of missions.</summary>
public sealed class ScenarioImageManager : MonoSingletonAuto<ScenarioImageManager>
{
    public const int hashVersion_environment = 6;
}
