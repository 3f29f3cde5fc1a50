using System.Collections;

namespace Ulvar;

/// <summary>Runs the loading of layouts, which has to continue while their own objects are switched off.</summary>
public sealed class SceneSerializationManager : MonoSingletonAuto<SceneSerializationManager>
{
    public void StartManagedCoroutine(IEnumerator routine) =>
        SceneObject.GetOrAdd<CoroutineManager>().StartManagedCoroutine(routine);
}
