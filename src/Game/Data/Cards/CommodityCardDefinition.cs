using System.Globalization;

/// <summary>Something that is counted: money, energy, points, a streak. The card's value is the amount.</summary>
public sealed class CommodityCardDefinition : CardDefinition
{
    public int[] colour = []; // red, green and blue, up to 255
    public string colourAccent = ""; // the same as two hexadecimal digits each
    public string cardIcon = "";
    public string cardModel = "";

    /// <param name="initialiser">The commodity, optionally with a colon and an amount.</param>
    public override void CardInstanceDelegate(MetaCard card, string initialiser)
    {
        var parts = initialiser.Split(':');
        card.FID = parts[0];
        if (parts.Length > 1 && int.TryParse(parts[1], CultureInfo.InvariantCulture, out var amount))
            card.Value = amount;
    }
}
