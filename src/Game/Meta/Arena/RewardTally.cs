/*
 * Counts a cash figure and a points figure up from zero together, then makes both swell and settle
 * once. Begin stores the totals and resets the clock, so it has to come before Advance, which adds
 * each delta to that clock. While the clock is below the counting time, ShowTotals writes the
 * share reached; after that, Swell changes size and colour until the clock stops.
 */
using Ulvar;

/// <summary>Counts two totals up together, and lets them swell once when they are complete.</summary>
public sealed class RewardTally((UIImage Icon, UITextBlock Figure) cash, (UIImage Icon, UITextBlock Figure) points)
{
    const float SwellSeconds = 0.3f;
    const int LargeCash = 100; // larger totals count up for longer

    int cashTotal;
    int pointsTotal;
    float seconds;
    float time;

    public void Begin(int cashTotal, int pointsTotal)
    {
        (this.cashTotal, this.pointsTotal, time) = (cashTotal, pointsTotal, 0);
        // A cash total of 100 counts for 1 second and 101 for 2; the points total has no say.
        seconds = cashTotal > LargeCash ? 2 : 1;
        RewardDisplay.ShowIcon(cash.Icon, Commodities.Cash);
        RewardDisplay.ShowIcon(points.Icon, Commodities.CartelPoints);
        foreach (var figure in (UITextBlock[])[cash.Figure, points.Figure])
            figure.FontSpacing = UIFont.FontSpacing.ForcedProportionalNumericOnly;
        ShowTotals();
        Swell(0);
    }

    public void Advance(float delta)
    {
        if (time >= seconds + SwellSeconds)
            return;
        // Taken before the clock moves, so the step that crosses the end still writes the full
        // totals and posts the closing sound.
        var counts = time < seconds;
        time = Math.Min(time + delta, seconds + SwellSeconds);
        if (counts)
        {
            ShowTotals();
            Audio.Post(time < seconds ? "Hud/Tally" : "Hud/SpendCash");
        }
        // Half a sine wave: 0.15 seconds in, the share is 1, giving scale 1.5 and white; at the
        // end it is back near 0.
        if (time > seconds)
            Swell(MathF.Sin(MathF.PI * (time - seconds) / SwellSeconds));
    }

    void ShowTotals()
    {
        var share = Math.Min(time / seconds, 1);
        cash.Figure.Text = MenuMode_Helpers.FormatNumber((long)MathF.Round(share * cashTotal));
        points.Figure.Text = MenuMode_Helpers.FormatNumber((long)MathF.Round(share * pointsTotal));
    }

    void Swell(float share)
    {
        Show(cash.Figure, Commodities.Cash);
        Show(points.Figure, Commodities.CartelPoints);

        void Show(UITextBlock figure, string commodity)
        {
            figure.Scale = new Vector2(1 + share / 2);
            figure.FontColour = Blend.Linear(MenuMode_Helpers.GetCommodityTextColour(commodity), Colour.White, share);
        }
    }
}
