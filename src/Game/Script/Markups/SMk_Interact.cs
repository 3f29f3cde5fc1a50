using Ulvar;

/// <summary>An object in the level with a timeline, which scripts play and characters walk up to.</summary>
public sealed class SMk_Interact : SMk_Base
{
    public float markUpRotY; // degrees
    public string prefabName = ""; // the object's name in the session's scenes
    public string startRange = "Inactive";
    public string resetRange = ""; // for the mission's end; empty for the start range
    public bool repositionToMarkup = true;
    public bool disable;

    public SceneObject? interactObject { get; private set; }

    public TimelineController? timeline { get; private set; }

    /// <summary>Where a character stands to use the object.</summary>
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

    /// <param name="rootObj">Where to look; null for the object that this names.</param>
    public TimelineController? GetTimeline(SceneObject? rootObj)
    {
        if (timeline.Alive())
            return timeline;
        rootObj ??= SessionObjects.Named(prefabName);
        rootObj?.Get<PrefabLink>()?.Wake();
        return timeline = rootObj?.GetBelow<TimelineController>(includeInactive: true);
    }

    /// <summary>Restores the object for the next mission.</summary>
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
