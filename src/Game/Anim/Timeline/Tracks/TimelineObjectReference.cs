using System.Collections;

namespace Ulvar;

/// <summary>Puts a copy of another object below its own for as long as that is on.</summary>
public sealed class TimelineObjectReference : ScriptComponent
{
    public string? objectReferencePath; // in the scene, or among the assets
    public SceneObject? objectReference; // none to find it by the path
    public bool pathReference; // the path is that of an asset
    public bool inheritLayer;

    AssetRef? asset;

    public SceneObject? ObjectInstance { get; private set; }

    protected override void OnEnabled()
    {
        if (pathReference)
        {
            asset ??= AssetManager.LoadAsset(objectReferencePath ?? "", asyncLoad: true);
            StartCoroutine(CopyWhenLoaded(asset));
            return;
        }
        if (!objectReference.Alive() && objectReferencePath != null)
            objectReference = Find.Named(objectReferencePath);
        CopyBelow(objectReference);
    }

    protected override void OnDisabled()
    {
        ObjectInstance?.Destroy();
        ObjectInstance = null;
    }

    protected override void OnDestroyed() => asset?.UnloadAsset();

    IEnumerator CopyWhenLoaded(AssetRef loading)
    {
        if (loading.keepWaiting)
            yield return loading;
        CopyBelow(loading.Asset as SceneObject);
    }

    void CopyBelow(SceneObject? template)
    {
        if (!Running || !template.Alive() || ObjectInstance.Alive())
            return;
        var copy = Helper.InstantiateDisabled(template);
        if (copy == null)
            return;
        ObjectInstance = copy;
        copy.Name = template.Name;
        copy.Transform.Parent = Transform;
        if (inheritLayer)
            Helper.SetLayer(copy, SceneObject.Layer, recursive: true);
        if (copy.Get<TimelineController>() is { } timeline && Get<TimelineThread>() is { } thread)
            Nest(timeline, thread);
        copy.Active = true;
        copy.Transform.SetPose(Transform.Position, Transform.Rotation);
    }

    /// <summary>The copy is a timeline of its own, which runs on the time of the thread here.</summary>
    static void Nest(TimelineController timeline, TimelineThread thread)
    {
        timeline.Modifier.ParentTimeModifier = thread;
        if (thread.GetTimelineController() is { } outer)
            timeline.CopyDelegates(outer);
    }
}
