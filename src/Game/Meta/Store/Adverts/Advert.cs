/// <summary>An advert that pays a reward, and how often it may be watched. Game and server share it.</summary>
/// <param name="Name">As used in requests.</param>
/// <param name="Card">Produces new views; its number says how many are left on the day of its time stamp.</param>
public sealed record Advert(string Name, string Card)
{
    public static readonly Advert DoubleMissionRewards = new("DoubleMissionRewards", "commodityT2XMsnRwd");
    public static readonly Advert DoubleLevelUpRewards = new("DoublePlayerLevelUp", "commodityT2XLvlUpRwd");
    public static readonly Advert Energy = new("Energy", "commodityTEnergy");
    public static readonly Advert EventEnergy = new("EnergyEvent", "commodityTEEnergy");
    public static readonly Advert DuelEnergy = new("EnergyPVP", "commodityTPEnergy");
    public static readonly Advert Gold = new("Gold", "commodityTHard");
    public static readonly Advert MissionRetry = new("MissionRetry", "commodityTMsnRetry");

    const int ViewsADay = 5;

    public static long LeftToday(MetaCard card, DateTime now) =>
        card.TimeStamps is [var day] && day.Time == now.Date ? card.GenericI : ViewsADay;

    /// <param name="ready">The views that he has, whether granted or produced by the card.</param>
    public static AdManager.Result MayWatch(MetaCard card, float ready, DateTime now) =>
        ready < 1 ? AdManager.Result.Failure
        : LeftToday(card, now) < 1 ? AdManager.Result.QuantityBlocked
        : AdManager.Result.Success;
}
