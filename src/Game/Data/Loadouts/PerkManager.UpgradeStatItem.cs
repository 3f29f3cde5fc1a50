public partial class PerkManager
{
    /// <summary>One line in the description of an upgrade: a reward, points, or a number that changes.</summary>
    public sealed class UpgradeStatItem
    {
        public string name = "";
        public string spriteName = "";
        public Colour spriteColour = Colour.Black;
        public float value;
        public float deltaValue;
        public DisplayType displayType;
        public bool isReward;

        /// <summary>How to display a number.</summary>
        public enum DisplayType
        {
            Integer = 0,
            Percent_0DP = 1,
            Percent_1DP_Trim = 2,
            Seconds = 3,
            Distance = 4,
        }

        /// <summary>The line for a commodity and amount, such as "commodityCash:50"; null for any other text.</summary>
        public static UpgradeStatItem? Create(string text, bool isReward) =>
            new FriendlyIDData(text).GetCommodityValue(out var commodity, out var amount)
                ? Create(commodity, amount, 0, isReward)
                : null;

        /// <summary>The line for a commodity, with its name, picture and colour.</summary>
        public static UpgradeStatItem Create(string commodity, long value, long deltaValue, bool isReward) =>
            new()
            {
                name = TextManager.Msg($"TX_{commodity}"),
                spriteName = MenuMode_Helpers.GetCommodityAtlasSprite(commodity, ensureGreyscale: false),
                spriteColour = MenuMode_Helpers.GetCommodityImageColour(commodity, usePointsColouring: false),
                value = value,
                deltaValue = deltaValue,
                isReward = isReward,
            };
    }
}
