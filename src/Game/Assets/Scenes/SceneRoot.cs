using System.Collections;

/// <summary>
/// Belongs to the root objects of a scene: it names the scene, reports when it is ready, and wakes its many meshes once
/// it is needed.
/// </summary>
public class SceneRoot : ScriptComponent
{
    const string MarkOfCombined = "Combined";
    const int MostInGroup = 51;
    const int GroupsAtOnce = 4;

    public string sceneRootName = ""; // the scene's name
    public bool asyncAwake; // whether the meshes are stored asleep
    public List<ListGameObject> combinedMeshAwakeList = []; // a group for each mesh that was combined from several
    public List<ListGameObject> nonCombinedMeshAwakeList = [];

    /// <summary>The scene is ready when all of these return true. Whoever adds a check also removes it.</summary>
    public readonly List<Func<bool>> isSceneReady = [];

    /// <summary>Waits for <see cref="AsyncAwake_Async"/>, once that has begun.</summary>
    public UlvarYieldInstruction? AsyncAwakeYield { get; private set; }

    /// <summary>Whether the root came in a scene with others, and was moved to its own.</summary>
    public bool FlattenedProxy { get; private set; }

    public void SetFlattenedProxy() => FlattenedProxy = true;

    public bool IsSceneReady() => isSceneReady.TrueForAll(static ready => ready());

    public List<ISceneRoot> GetSceneInterfaceComponents() => SceneObject.GetAll<ISceneRoot>();

    /// <summary>Wakes the scene's meshes, if they were stored asleep.</summary>
    public void AsyncAwake()
    {
        if (asyncAwake)
            AsyncAwake_Blocking(combinedMeshAwakeList, nonCombinedMeshAwakeList);
    }

    public static void AsyncAwake_Blocking(List<ListGameObject> combined, List<ListGameObject> nonCombined)
    {
        foreach (var group in combined.Concat(nonCombined))
            Wake(group);
    }

    /// <summary>A routine that wakes the meshes a few groups at a time, so that no frame has to wake them all.</summary>
    public IEnumerator AsyncAwake_Async(List<ListGameObject> combined, List<ListGameObject> nonCombined)
    {
        AsyncAwakeYield = new UlvarYieldInstruction($"Async Awake : {Name}");
        return AsyncAwakeYield.During(WakeInTurn(combined, nonCombined));
    }

    static IEnumerator WakeInTurn(List<ListGameObject> combined, List<ListGameObject> nonCombined)
    {
        var (nextCombined, nextOther) = (0, 0);
        yield return Core.WaitForEndOfFrame;
        while (nextCombined < combined.Count || nextOther < nonCombined.Count)
        {
            for (var i = 0; i < GroupsAtOnce && nextOther < nonCombined.Count; i++)
                Wake(nonCombined[nextOther++]);
            yield return Core.WaitForEndOfFrame;
            if (nextCombined < combined.Count)
                Wake(combined[nextCombined++]);
            yield return Core.WaitForEndOfFrame;
        }
    }

    /// <summary>Puts the meshes to sleep before the scene is stored. For scene builders.</summary>
    public void OnPostProcessScene()
    {
        if (!asyncAwake)
            return;
        var meshes = SceneObject.GetAllBelow<MeshHolder>(includeInactive: true).ToLookup(IsCombined);
        combinedMeshAwakeList =
        [
            .. meshes[true]
                .GroupBy(static holder => holder.Mesh!.Name, static holder => holder.SceneObject)
                .Select(static group => new ListGameObject(group)),
        ];
        nonCombinedMeshAwakeList =
        [
            .. meshes[false]
                .Select(static holder => holder.SceneObject)
                .Chunk(MostInGroup)
                .Select(static group => new ListGameObject(group)),
        ];
        foreach (var holder in meshes.SelectMany(static group => group))
            holder.SceneObject.Active = false;
    }

    static bool IsCombined(MeshHolder holder) => holder.Mesh?.Name.Contains(MarkOfCombined) == true;

    static void Wake(ListGameObject group)
    {
        foreach (var sleeper in group)
        {
            if (sleeper.Alive()) // a scene kept for the next session may have lost some
                sleeper.Active = true;
        }
    }
}
