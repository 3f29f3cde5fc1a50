using System.Diagnostics.CodeAnalysis;
using System.Globalization;

/// <summary>Prices and rewards as data writes them: a card, a colon and how many.</summary>
public static class CommodityText
{
    /// <summary>Whether a price is a product of the shop, paid with real money, and no amount of something that the player has.</summary>
    public static bool IsProduct([NotNullWhen(true)] string? price) =>
        price?.Contains("IAP_", StringComparison.OrdinalIgnoreCase) == true;

    /// <summary>Takes such a text apart. It has exactly one colon.</summary>
    public static bool TrySplit([NotNullWhen(true)] string? text, out string friendlyID, out string count)
    {
        (friendlyID, count) = ("", "");
        if (text?.Split(':') is not [var before, var after])
            return false;
        (friendlyID, count) = (before, after);
        return true;
    }

    /// <summary>The same, if behind the colon stands a whole number.</summary>
    public static bool TryParse([NotNullWhen(true)] string? text, out string friendlyID, out int amount)
    {
        amount = 0;
        if (
            TrySplit(text, out friendlyID, out var count)
            && int.TryParse(count, CultureInfo.InvariantCulture, out amount)
        )
            return true;
        friendlyID = "";
        return false;
    }
}
