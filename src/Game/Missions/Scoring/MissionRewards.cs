/// <summary>Calculates a mission's rewards, for both the results screen and the server.</summary>
public static class MissionRewards
{
    public static string Cash(int amount) => $"{Commodities.Cash}:{amount}";

    public static string ClanPoints(int amount) => $"{Commodities.CartelPoints}:{amount}";

    public static int CashIn(string? reward) => GetCommodityQuantity(Commodities.Cash, reward);

    public static int ClanPointsIn(string? reward) => GetCommodityQuantity(Commodities.CartelPoints, reward);

    /// <summary>0 if the reward is something else.</summary>
    public static int GetCommodityQuantity(string commodityType, string? reward) =>
        CommodityText.TryParse(reward, out var type, out var amount) && type == commodityType ? amount : 0;

    /// <summary>The part of the first objective's cash that a loss or a replay pays.</summary>
    public static int Consolation(int cash, float share) => RoundedUp(cash, share);

    public static int ExtraClanPoints(int points, float percent) => (int)MathF.Round(points * percent / 100);

    /// <summary>Uses decimals, since a tenth of 300 in binary is slightly more than 30.</summary>
    public static int RoundedUp(int amount, float factor) => (int)Math.Ceiling(amount * (decimal)factor);
}
