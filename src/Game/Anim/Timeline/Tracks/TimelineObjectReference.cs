using System.Collections;

namespace Ulvar;

/// <summary>
/// Places a copy of another object below its own while its thread is on. If the copy is itself a timeline, it follows
/// the thread's time.
/// </summary>
public sealed class TimelineObjectReference : ScriptComponent
{
    public string? objectReferencePath; // in the scene or among the assets
    public SceneObject? objectReference; // null to find the object by its path
    public bool pathReference; // whether the path is an asset's
    public bool inheritLayer;

    AssetRef? asset;

    public SceneObject? ObjectInstance { get; private set; }

    public void OnEnableReferencePlayMode()
    {
        if (pathReference)
        {
            var earlier = asset;
            asset = AssetManager.LoadAsset(objectReferencePath ?? "", asyncLoad: true);
            earlier?.UnloadAsset();
            StartCoroutine(CopyWhenLoaded(asset));
            return;
        }
        if (!objectReference.Alive() && objectReferencePath != null)
            objectReference = Find.Named(objectReferencePath);
        InstantiateReference(objectReference);
    }

    public void OnDisableReference()
    {
        ObjectInstance?.Destroy();
        ObjectInstance = null;
    }

    /// <summary>Makes a new copy after a different object was chosen.</summary>
    public void RefreshObjectInstance()
    {
        OnDisableReference();
        OnEnableReferencePlayMode();
    }

    protected override void OnDestroyed() => asset?.UnloadAsset();

    IEnumerator CopyWhenLoaded(AssetRef loading)
    {
        if (loading.keepWaiting)
            yield return loading;
        if (Running)
            InstantiateReference(loading.Asset as SceneObject);
    }

    void InstantiateReference(SceneObject? template)
    {
        if (!template.Alive() || ObjectInstance.Alive() || Helper.InstantiateDisabled(template) is not { } copy)
            return;
        ObjectInstance = copy;
        copy.Name = template.Name;
        copy.Transform.Parent = Transform;
        if (inheritLayer)
            Helper.SetLayer(copy, SceneObject.Layer, recursive: true);
        copy.Active = true;
        copy.Transform.SetPose(Transform.Position, Transform.Rotation);
        if (
            copy.Get<TimelineController>() is { } timeline
            && Get<TimelineThread>()?.GetTimelineController() is { } outer
        )
            timeline.CopyDelegates(outer);
    }
}
