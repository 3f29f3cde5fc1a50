using System.Diagnostics.CodeAnalysis;
using System.Globalization;

/// <summary>Prices and rewards as written in data: a card, a colon and an amount.</summary>
public static class CommodityText
{
    /// <summary>Whether a price is a shop product, paid with real money, and not an amount of a commodity.</summary>
    public static bool IsProduct([NotNullWhen(true)] string? price) =>
        price?.Contains("IAP_", StringComparison.OrdinalIgnoreCase) == true;

    /// <summary>Splits such a text, which has to have exactly one colon.</summary>
    public static bool TrySplit([NotNullWhen(true)] string? text, out string friendlyID, out string count)
    {
        (friendlyID, count) = ("", "");
        if (text?.Split(':') is not [var before, var after])
            return false;
        (friendlyID, count) = (before, after);
        return true;
    }

    /// <summary>Splits such a text if the amount is a whole number.</summary>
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
