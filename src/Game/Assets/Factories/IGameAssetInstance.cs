/// <summary>A copy of a game asset in a scene, whatever it consists of.</summary>
public interface IGameAssetInstance
{
    SceneObject GameObject { get; }

    /// <summary>Null if the asset isn't a character.</summary>
    Animator? Animator => null;

    Renderer[] Renderers { get; }

    /// <summary>The materials of the asset's skins; null if it has none.</summary>
    Material[]? Materials => null;

    /// <summary>The name that pooled copies have; empty if there is no pool.</summary>
    string PooledInstanceName => "";

    void Show(bool state);

    void SetSkinBounds(Bounds bounds);

    void SetSkinUpdateOffscreen(bool updateOffscreen);

    void SetShadowCastReceive(bool cast, bool receive);
}
