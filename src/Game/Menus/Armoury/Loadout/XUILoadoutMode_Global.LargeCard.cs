// The large card of the editor that is open. It flies as if in front of a camera: the further away, the smaller it looks.
public partial class XUILoadoutMode_Global
{
    const float cardWorldZ_FullSize = 1.81f; // metres from the camera, at a scale of 1
    const float cardWorldZ_HalfSize = 3.51f; // and of 0.5; a scale below 0 is further still

    const int InFront = 55; // of everything in an editor

    LoadoutEditor? OpenEditor =>
        gearUI.GetIsVisible() ? gearUI
        : perksUI.GetIsVisible() ? perksUI
        : null;

    /// <summary>The scale at which a card has this size, as a share of its full size.</summary>
    public static float CardScaleFor(float size) =>
        1 - (cardWorldZ_FullSize / size - cardWorldZ_FullSize) / (cardWorldZ_HalfSize - cardWorldZ_FullSize) / 2;

    public XUIFullScreenCard? GetFullScreenCard() => OpenEditor?.selectedCard.fullScreenCard;

    public void ShowFullScreenCard(bool show) => GetFullScreenCard()?.GetUI().SetShown(show);

    /// <param name="normalisedX">The position of its middle, as a share of the picture from the left.</param>
    /// <param name="normalisedY">The same from below.</param>
    public void PositionFullScreenCard(float normalisedX, float normalisedY, float scale)
    {
        if (GetFullScreenCard()?.GetUI() is not { Parent: { } holder, Root: { } root } card)
            return;
        var z = cardWorldZ_FullSize + (cardWorldZ_HalfSize - cardWorldZ_FullSize) * (1 - scale) * 2;
        var size = cardWorldZ_FullSize / z;
        var place = UIUtility.CalculateRenderRect2(holder.Parent!, uiSpace: true);
        var middle =
            new Vector2(normalisedX, 1 - normalisedY) * root.RenderSize.ToVector() - new Vector2(place.X, place.Y);
        (holder.ZIndex, holder.Scale) = (InFront, new Vector2(size));
        holder.Offset = middle / UIManager.DefinitionScalar - new Vector2(card.Width, card.Height) * size / 2;
    }

    /// <param name="from">Its x, y and scale, as for the other overload.</param>
    public void PositionFullScreenCard(Vector3 from, Vector3 to, float duration)
    {
        if (GetFullScreenCard() is not { } card)
            return;
        Tween.CancelAll(card.SceneObject);
        Tween
            .Value(card.SceneObject, from, to, duration, at => PositionFullScreenCard(at.X, at.Y, at.Z))
            .OnComplete(() => card.GetUI()!.Parent!.ZIndex = 0);
    }
}
