namespace Vaskel.Tests;

/// <summary>A text on the screen, and how it fits into its place.</summary>
/// <param name="Place">The names of what holds it, from the outside; tells it from others on the same screen.</param>
/// <param name="Scale">The factor by which it is shrunk to fit.</param>
/// <param name="Excess">How many pixels stick out of the picture, or out of what holds the text.</param>
/// <param name="IsCut">Whether a panel's edge cuts it off, though it can't be scrolled.</param>
/// <param name="Under">Other texts that it covers, of the same panel.</param>
sealed record FittedText(string Place, string Words, float Scale, float Excess, bool IsCut, List<FittedText> Under)
{
    const int Relatives = 6; // steps up to what holds two texts that belong together

    /// <summary>Those on the screen now.</summary>
    public static List<FittedText> All()
    {
        var texts = WholeGame
            .Shown<UITextBlock>()
            .Where(static block =>
                block.FontColour.A > 0
                && block.Quads.Count > 0
                && block.Root?.ActiveCamera() != null
                && block.ActiveClipStatus != UIClipper.ClipStatus.Total
            )
            .Select(static block => (Block: block, Ink: InkOf(block), Fit: Measure(block)))
            .ToList();
        foreach (var (block, ink, fit) in texts)
        {
            foreach (var other in texts)
            {
                if (other.Fit != fit && AreClose(block, other.Block) && Overlap(ink, other.Ink))
                    fit.Under.Add(other.Fit);
            }
        }
        return texts.ConvertAll(static text => text.Fit);
    }

    static FittedText Measure(UITextBlock block)
    {
        var ink = InkOf(block);
        var excess = Beyond(ink, new Rect(0, 0, Screen.Width, Screen.Height));
        var holder = block.Parent;
        for (; holder != null && holder is not UIScrollViewer; holder = holder.Parent)
        {
            if (holder.RenderSize is { Width: > 0, Height: > 0 } size)
                excess = MathF.Max(excess, Beyond(ink, PlaceOf(holder, new Rect(0, 0, size.Width, size.Height))));
        }
        return new FittedText(
            PathOf(block.Transform),
            block.RichTextStrippedText,
            block.Lines.FitScale,
            excess,
            holder == null && block.ActiveClipStatus == UIClipper.ClipStatus.Partial,
            []
        );
    }

    /// <summary>The room that the lines take, whatever accents their letters have.</summary>
    static Rect InkOf(UITextBlock block) =>
        PlaceOf(
            block,
            Rect.FromMinMax(
                block.Quads.Min(static quad => quad.Line.X),
                block.Quads.Min(static quad => quad.Line.Y),
                block.Quads.Max(static quad => quad.Line.XMax),
                block.Quads.Max(static quad => quad.Line.YMax)
            )
        );

    /// <summary>In the picture's pixels.</summary>
    static Rect PlaceOf(UIElement element, Rect area)
    {
        var (first, last) = (ToScreen(area.X, area.Y), ToScreen(area.XMax, area.YMax));
        var (least, most) = (Vector2.Min(first, last), Vector2.Max(first, last));
        return Rect.FromMinMax(least.X, least.Y, most.X, most.Y);

        Vector2 ToScreen(float x, float y) =>
            element
                .Root!.ActiveCamera()!
                .WorldToScreen(UIRoot.ConvertControlPointToWorldPoint(element, new Vector2(x, y)))
                .AsVector2();
    }

    static float Beyond(Rect ink, Rect holder) =>
        new[] { 0, holder.X - ink.X, holder.Y - ink.Y, ink.XMax - holder.XMax, ink.YMax - holder.YMax }.Max();

    static bool Overlap(Rect one, Rect other)
    {
        const float letterEdge = 3;
        return MathF.Min(one.XMax, other.XMax) - MathF.Max(one.X, other.X) > letterEdge
            && MathF.Min(one.YMax, other.YMax) - MathF.Max(one.Y, other.Y) > letterEdge;
    }

    static bool AreClose(UIElement one, UIElement other) => Holders(one).Intersect(Holders(other)).Any();

    static IEnumerable<UIElement> Holders(UIElement element)
    {
        var holder = element.Parent;
        for (var step = 0; holder != null && step < Relatives; step++, holder = holder.Parent)
            yield return holder;
    }

    static string PathOf(Transform place) =>
        place.Parent is { } parent
            ? $"{PathOf(parent)}/{place.Name}:{parent.Children.TakeWhile(child => child != place).Count()}"
            : place.Name;
}
