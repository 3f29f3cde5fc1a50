/// <summary>Something that a scenario puts into its level. While the scenario runs, a marker stands for it there.</summary>
public abstract class SMk_Base
{
    public string markupID = ""; // also the marker's name
    public Vector3 markUpPos;
    public Vector3 markupRot; // degrees

    // Each kind makes of these what it needs; -1 for unset.
    public float radius = -1;
    public float radius2 = -1;
    public float value1 = -1;
    public float value2 = -1;

    public bool startActive = true;
    public Colour dbgColor = Colour.White; // in which tools and developers see it

    public MarkUp? markUpVal
    {
        get;
        set
        {
            field = value;
            value?.smkOwner = this;
        }
    }

    /// <summary>Where its marker stands; none while it has none.</summary>
    public Transform? Place => markUpVal.Alive() ? markUpVal.Transform : null;

    /// <summary>Binds it to a marker that is there already, and takes that one's name and place.</summary>
    public void AssignMarkup(MarkUp? marker)
    {
        if (marker == null)
            return;
        (markUpVal, markupID) = (marker, marker.Name);
        UpdateMarkupTransforms();
    }

    /// <summary>For tools: its marker takes the new name too.</summary>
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

    /// <summary>A copy of what data says of it, bound to nothing.</summary>
    public SMk_Base Clone()
    {
        var copy = (SMk_Base)Activator.CreateInstance(GetType())!;
        Json.ReadInto(copy, Json.Write(this));
        return copy;
    }

    /// <summary>A copy for a scenario's file, which stands where the marker has been moved to.</summary>
    public virtual SMk_Base PrepForSave()
    {
        UpdateMarkupTransforms();
        return Clone();
    }

    /// <summary>The scenario is being built.</summary>
    public virtual void PrepFromLoad()
    {
        if (!startActive)
            Place?.SceneObject.Active = false;
    }
}
