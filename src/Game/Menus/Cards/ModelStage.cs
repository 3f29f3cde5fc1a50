/// <summary>
/// A place for models that a screen shows in a window. It leaves the screen's tree when it is first used, and stands out of
/// sight of all other cameras, so that layers, scales and fades of the screen don't reach it.
/// </summary>
public sealed class ModelStage : ScriptComponent
{
    const float Spacing = 40; // metres; further than a stage's camera sees

    static readonly Vector3 FirstPlace = new(0, -300, 0);
    static readonly List<ModelStage> holders = []; // by place; the place of a destroyed one is free

    public SceneObject? goStage; // below this object, inactive
    public int layer;

    bool placed;

    static ModelStage() => Engine.Ended += holders.Clear;

    /// <summary>Gives the stage its own place, and switches it on.</summary>
    public void Open()
    {
        if (placed || goStage == null)
            return;
        placed = true;
        goStage.Transform.SetParent(null, keepWorldPose: false);
        goStage.Transform.SetPose(FirstPlace + Vector3.UnitX * Spacing * TakeFreePlace(), Quaternion.Identity);
        goStage.Transform.LocalScale = Vector3.One;
        Helper.SetLayer(goStage, layer, recursive: true);
        goStage.Active = SceneObject.ActiveInHierarchy;
    }

    /// <summary>Puts a model at a place of the stage.</summary>
    public void Put(SceneObject model, SceneObject? place)
    {
        Open();
        model.Transform.SetParent(place?.Transform, keepWorldPose: false);
        Helper.SetLayer(model, layer, recursive: true);
    }

    protected override void OnEnabled() => Switch(true);

    protected override void OnDisabled() => Switch(false);

    protected override void OnDestroyed()
    {
        if (goStage.Alive())
            goStage.Destroy();
    }

    int TakeFreePlace()
    {
        var place = holders.FindIndex(static holder => !holder.Alive());
        if (place >= 0)
            holders[place] = this;
        else
            holders.Add(this);
        return holders.IndexOf(this);
    }

    void Switch(bool on)
    {
        if (placed && goStage.Alive())
            goStage.Active = on;
    }
}
