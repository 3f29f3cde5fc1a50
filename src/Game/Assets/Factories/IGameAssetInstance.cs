/// <summary>A copy of a game asset that stands in a scene, whatever it is made of.</summary>
public interface IGameAssetInstance
{
    SceneObject GameObject { get; }

    /// <summary>None if it isn't a character.</summary>
    Animator? Animator => null;

    Renderer[] Renderers { get; }

    /// <summary>Those of its skins; none if it has no skins.</summary>
    Material[]? Materials => null;

    /// <summary>What copies from a pool are called; empty if there is no pool.</summary>
    string PooledInstanceName => "";

    void Show(bool state);

    void SetSkinBounds(Bounds bounds);

    void SetSkinUpdateOffscreen(bool updateOffscreen);

    void SetShadowCastReceive(bool cast, bool receive);
}
