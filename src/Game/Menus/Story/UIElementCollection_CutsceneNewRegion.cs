using Ulvar;

/// <summary>The elements of the flight to a new region.</summary>
public sealed class UIElementCollection_CutsceneNewRegion : UIElementCollection
{
    public XUIButtonHelper buttonBackground = null!;
    public TimelineController[] SatCutSceneControllers = []; // the first, if there is one, is the opening
    public TimelineController Controller_1 = null!; // over the world and the country
    public TimelineController Controller_2 = null!; // over the place itself, with the words
    public MeshRenderer Quad_World = null!;
    public MeshRenderer Quad_Zoom_1 = null!;
    public MeshRenderer Quad_Zoom_2 = null!;
    public Camera Camera_World = null!;
    public Camera Camera_Zoom_1 = null!;
    public Camera Camera_Zoom_2 = null!;
    public UIImage Image_Logo = null!;
    public UITextBlock TextBlock_TaskName = null!;
    public UITextBlock TextBlock_Name = null!;
    public UITextBlock TextBlock_Line1 = null!;
    public UITextBlock TextBlock_Line2 = null!;
    public UITextBlock TextBlock_Line3 = null!;
}

public sealed class MenuMode_ElementCollection_CutsceneNewRegion
    : MenuMode_ElementCollection<UIElementCollection_CutsceneNewRegion>;
