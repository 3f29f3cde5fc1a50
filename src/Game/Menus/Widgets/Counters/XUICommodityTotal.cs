/// <summary>Shows how much of a commodity the player has, and counts to each new amount.</summary>
public sealed class XUICommodityTotal : XUIWidget
{
    const float CountSeconds = 1;
    const long MostInFull = 9_999_999; // for which the top strip has room

    public string commodityType = ""; // a card's id, or "leagueTrophyCount"
    public UITextBlock? uiTextBlockValue;

    /// <summary>
    /// The version of the cards at the last reading, which spares a lookup on each frame. Setting
    /// it to -1 asks for a new one.
    /// </summary>
    int cardVersion = -1;
    long countedFrom;
    long amount;
    long shown;
    /// <summary>
    /// Seconds spent on the present count; at CountSeconds the display is at rest.
    /// </summary>
    float counted = CountSeconds;

    public UIElement? GetAttractor() => GetUI();

    protected override void OnEnabled()
    {
        cardVersion = -1;
        Read();
        // Must follow Read, which starts a count if the amount has changed. A widget that is just
        // enabled shows the amount at once.
        counted = CountSeconds;
        Show(amount);
    }

    protected override void OnFrame()
    {
        Read();
        if (counted >= CountSeconds)
            return;
        counted = MathF.Min(counted + Time.UnscaledDelta, CountSeconds);
        // Halfway from 100 to 300 this shows 200. At the end the factor is exactly 1, so the count
        // lands on the amount.
        Show(countedFrom + (long)Math.Round((amount - countedFrom) * (double)(counted / CountSeconds)));
        if (countedFrom < amount)
            Audio.Post("Hud/Tally");
    }

    void Read()
    {
        if (!ProfileManager.ValidInstance() || cardVersion == ProfileManager.CardsVersion)
            return;
        cardVersion = ProfileManager.CardsVersion;
        var now =
            commodityType == "leagueTrophyCount"
                ? LeagueManager.GetPlayerLeagueTrophyCount()
                : ProfileManager.Instance.Commodity(commodityType);
        // Starts from the number on screen, not from the old amount: if 500 arrives while 200 is
        // shown on the way to 300, the count goes on from 200 without a jump.
        if (now != amount)
            (countedFrom, amount, counted) = (shown, now, 0);
    }

    void Show(long value)
    {
        shown = value;
        uiTextBlockValue?.Text =
            value > MostInFull ? MenuMode_Helpers.FormatNumberToMinimal(value) : MenuMode_Helpers.FormatNumber(value);
    }
}
