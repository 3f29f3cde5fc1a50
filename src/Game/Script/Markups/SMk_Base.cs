/// <summary>Something that a scenario places in its level. While the scenario runs, a marker represents it.</summary>
public abstract class SMk_Base
{
    public string markupID = ""; // also the marker's name
    public Vector3 markUpPos;
    public Vector3 markupRot; // degrees

    // The meaning of these depends on the kind; -1 if unset.
    public float radius = -1;
    public float radius2 = -1;
    public float value1 = -1;
    public float value2 = -1;

    public bool startActive = true;
    public Colour dbgColor = Colour.White; // the colour for tools and developers

    public MarkUp? markUpVal
    {
        get;
        set
        {
            field = value;
            value?.smkOwner = this;
        }
    }

    /// <summary>The transform of the marker; null without one.</summary>
    public Transform? Place => markUpVal.Alive() ? markUpVal.Transform : null;

    /// <summary>Binds this to an existing marker, and takes on its name and position.</summary>
    public void AssignMarkup(MarkUp? marker)
    {
        if (marker == null)
            return;
        (markUpVal, markupID) = (marker, marker.Name);
        UpdateMarkupTransforms();
    }

    /// <summary>For tools: also renames the marker.</summary>
    public void EditorChangeMarkupID(string newMarkupID)
    {
        markupID = newMarkupID;
        Place?.SceneObject.Name = newMarkupID;
    }

    public void UpdateMarkupTransforms()
    {
        if (Place is { } place)
            (markUpPos, markupRot) = (place.Position, place.EulerAngles);
    }

    /// <summary>A copy of the stored data, without a marker.</summary>
    public SMk_Base Clone()
    {
        var copy = (SMk_Base)Activator.CreateInstance(GetType())!;
        Json.ReadInto(copy, Json.Write(this));
        return copy;
    }

    /// <summary>A copy for a scenario's file, at the marker's present position.</summary>
    public virtual SMk_Base PrepForSave()
    {
        UpdateMarkupTransforms();
        return Clone();
    }

    /// <summary>Called when the scenario is being built.</summary>
    public virtual void PrepFromLoad()
    {
        if (!startActive)
            Place?.SceneObject.Active = false;
    }
}
