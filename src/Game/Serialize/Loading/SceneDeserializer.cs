using System.Collections;

namespace Ulvar;

/// <summary>Builds one layout below its object, and keeps the layout's assets loaded while it exists.</summary>
public sealed class SceneDeserializer : ScriptComponent
{
    /// <summary>The error code of every failed load.</summary>
    public const int Failed = 1;

    SceneReader? built;

    [Authored("layoutID")]
    public string? LayoutID { get; set; } = "";

    /// <summary>Replaces the skin that the layout names.</summary>
    [Authored("overrideSkin")]
    public string? OverrideSkin { get; set; } = "";

    /// <summary>Promises the top of the new tree, still switched off. A failure leaves nothing behind.</summary>
    public Promise<SceneObject> Deserialize(ISceneDeserializer? callbacks)
    {
        var promise = new Promise<SceneObject>();
        if (callbacks == null || string.IsNullOrEmpty(LayoutID))
        {
            promise.Reject(Failed);
            return promise;
        }
        var text = new Promise<string>();
        text.Then(Build).Then(top => Dress(top, callbacks)).Done(promise.Resolve, _ => GiveUp(promise));
        Run(callbacks.LoadLoayout(LayoutID, text));
        return promise;
    }

    protected override void OnDestroyed() => built?.ReleaseAssets();

    static void Run(IEnumerator routine) => SceneSerializationManager.Instance.StartManagedCoroutine(routine);

    Promise<SceneObject> Build(string json)
    {
        var tree = new Promise<SceneObject>();
        built?.Discard();
        built = this.Alive() ? SceneSerialization.Deserialize(json, Transform) : null;
        if (built is { } reader)
            Run(reader.WaitForAssetsToLoad(() => Finish(reader, tree)));
        else
            tree.Reject(Failed);
        return tree;
    }

    static void Finish(SceneReader reader, Promise<SceneObject> tree)
    {
        if (reader.ResolveDeferredActions())
            tree.Resolve(reader.Top);
        else
            tree.Reject(Failed);
    }

    Promise<SceneObject> Dress(SceneObject top, ISceneDeserializer callbacks)
    {
        var root = top.GetBelow<UIRoot>(includeInactive: true);
        if (!string.IsNullOrEmpty(OverrideSkin))
            root?.Skin = OverrideSkin;
        var dressed = new Promise();
        Run(callbacks.LoadSkin(root, dressed));
        return dressed.Then(() =>
            top.Alive() ? Promise<SceneObject>.Resolved(top) : Promise<SceneObject>.Rejected(Failed)
        );
    }

    void GiveUp(Promise<SceneObject> promise)
    {
        built?.Discard();
        built = null;
        promise.Reject(Failed);
    }
}
