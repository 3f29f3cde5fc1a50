/*
 * Shows one screen, dialog or widget and checks its lettering. Build loads the English texts and
 * the constants before it makes the screen, then has the subclass compose a template, makes sure
 * that it has a root, copies it and points the roots of the copy at a camera of their own.
 * Populate gets that living copy last, and FindFault reads the same copy through the shared field,
 * so Build must have run first.
 */
using Vaskel.Content;
using Vaskel.Content.Screens;

namespace Vaskel.Showroom.Exhibits;

/// <summary>A screen, a dialog or a widget straight from its builder, in English, over the valley.</summary>
public abstract class ScreenExhibit : Exhibit
{
    SceneObject? shown;

    public override Vector3 Centre => new(0, 53.6f, 0);

    public override float Distance => 0;

    public override (float Up, float Round) Angle => (8, 0);

    /// <summary>Long enough for a dialog to scale in.</summary>
    public override int Frames => 70;

    protected virtual bool OverWorld => true;

    public sealed override void Build()
    {
        var visitor = Camera.AllEnabled[0];
        // The visitor's camera stops drawing the layer that the roots are moved to below;
        // otherwise it would draw the screen as well.
        visitor.CullingMask &= ~(1 << Kit.MainLayer);
        if (OverWorld)
            ValleyLevel.Make().Copy();
        else
            (visitor.Clear, visitor.BackgroundColour) = (CameraClear.Colour, Ink.Ground);
        UIManager.Create();
        TextManager.LocalisedMessages = new(TableFiles.TextsIn("en"));
        MetaConstsManager.metaConsts = CardMessageResponse.Parse<MetaConsts>(TableFiles.Read("Tweak.JSON"));
        KitAssets.ShowWithoutPack();
        var camera = Kit.ScreenCamera("Screens", Kit.MainLayer, order: 10)
            .Transform.Root.SceneObject.Copy()
            .GetBelow<Camera>();
        shown = InRoot(Compose()).Copy();
        foreach (var root in shown.GetAllBelow<UIRoot>(includeInactive: true))
            (root.Layer, root.CameraUI) = (Kit.MainLayer, camera);
        Populate(shown);
    }

    /// <summary>Finds keys without a text, and lettering that has left the picture.</summary>
    public override string? FindFault(Picture picture)
    {
        var texts = shown!.GetAllBelow<UITextBlock>().FindAll(text => text.GetIsVisibleInHierarchy());
        // A key that comes back from Msg unchanged has no text. Blocks without a key are passed
        // over.
        if (
            texts.Find(text => text.TextManagerMessage is { Length: > 0 } key && TextManager.Msg(key) == key) is
            { } unknown
        )
            return $"There is no text for {unknown.TextManagerMessage}";
        // Text in a scroll viewer may lie outside the picture, so it is exempt.
        if (texts.Find(text => !UIUtility.GetIsInScrollViewer(text) && !IsInPicture(text)) is { } lost)
            return $"The text \"{lost.Text}{lost.TextManagerMessage}\" runs out of the picture";
        return picture.Share(colour => Vector4.Distance(colour with { A = 1 }, Ink.Paper) < 0.06f) == 0
            ? "No lettering shows"
            : null;
    }

    /// <summary>The template. One without a root gets one.</summary>
    protected abstract SceneObject Compose();

    /// <summary>Fills the living copy with believable data.</summary>
    protected virtual void Populate(SceneObject copy) { }

    /// <summary>
    /// Inactive roots count too. A template without one must carry a UIElement on its own object,
    /// as that is what gets wrapped.
    /// </summary>
    static SceneObject InRoot(SceneObject template) =>
        template.GetBelow<UIRoot>(includeInactive: true) != null
            ? template
            : Kit.Root("Root", template.Get<UIElement>()!).SceneObject;

    static bool IsInPicture(UIElement element)
    {
        var (place, whole) = (UIHelper.GetRegionRect(element), element.Root!.RenderSize);
        // One unit of slack on each side: in a root 1000 wide, a text from -0.5 to 1000.5 still
        // passes.
        return place.X > -1 && place.Y > -1 && place.XMax < whole.Width + 1 && place.YMax < whole.Height + 1;
    }
}
