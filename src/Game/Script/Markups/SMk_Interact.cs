using Ulvar;

/// <summary>An object of the level, with a timeline, that scripts play and characters walk up to.</summary>
public sealed class SMk_Interact : SMk_Base
{
    public float markUpRotY; // degrees
    public string prefabName = ""; // of the object, in the session's scenes
    public string startRange = "Inactive";
    public string resetRange = ""; // at the mission's end; empty for the start range
    public bool repositionToMarkup = true;
    public bool disable;

    public SceneObject? interactObject { get; private set; }

    public TimelineController? timeline { get; private set; }

    /// <summary>Where somebody stands who uses it.</summary>
    public Transform? interactPoint { get; private set; }

    public Transform? interactPointPlayer { get; private set; }

    public override SMk_Base PrepForSave()
    {
        if (repositionToMarkup)
        {
            UpdateMarkupTransforms();
            markUpRotY = markupRot.Y;
        }
        return Clone();
    }

    public override void PrepFromLoad()
    {
        interactObject = SessionObjects.Named(prefabName);
        if (interactObject != null)
            Prepare(interactObject);
        base.PrepFromLoad();
    }

    /// <param name="rootObj">Where to look; none for the object that it names.</param>
    public TimelineController? GetTimeline(SceneObject? rootObj)
    {
        if (timeline.Alive())
            return timeline;
        rootObj ??= SessionObjects.Named(prefabName);
        rootObj?.Get<PrefabLink>()?.Wake();
        return timeline = rootObj?.GetBelow<TimelineController>(includeInactive: true);
    }

    /// <summary>Leaves the object as the next mission expects it.</summary>
    public void Reset()
    {
        if (timeline.Alive() && resetRange != "")
            timeline.PlayRange(resetRange);
        else
            PlayStart();
        if (interactObject.Alive())
            interactObject.Active = true;
    }

    void Prepare(SceneObject thing)
    {
        if (repositionToMarkup)
            thing.Transform.SetPose(markUpPos, Bearing.Facing(markUpRotY));
        var root = GetTimeline(thing)?.Transform;
        PlayStart();
        (interactPoint, interactPointPlayer) = (
            root?.FindBelow("InteractPoint"),
            root?.FindBelow("InteractPointPlayer")
        );
        if (disable)
            thing.Active = false;
    }

    void PlayStart()
    {
        if (timeline.Alive() && startRange != "")
            timeline.PlayRange(startRange, forceUpdate: true);
    }
}
