partial class LeagueManager
{
    /// <summary>One league.</summary>
    /// <param name="index">Its index in the file, which cards, texts and shields use.</param>
    public sealed class LeagueItem(int index, SSLeagueInfo info)
    {
        /// <summary>
        /// Load numbers the rows from 0 and GetAt looks them up by the same number, so moving a row
        /// in the file also changes the league's name, its shield and which cards point to it.
        /// </summary>
        public readonly int index = index;
        public readonly int min = info.demotion;
        public readonly int max = info.promotion; // -1 for no limit
        public readonly string[] rewards = info.Rewards ?? [];
        public readonly Colour colour = MenuMode_Helpers.ConvertHexToColour(info.colour, new Colour(1, 0, 1));
        public readonly string? uacEvent = info.uacEvent;

        /// <summary>The kind of its chest.</summary>
        public ModalDialog_CardReward.ChestType Chest =>
            info.chestIndex switch
            {
                1 => ModalDialog_CardReward.ChestType.SilverChest,
                2 => ModalDialog_CardReward.ChestType.GoldChest,
                _ => ModalDialog_CardReward.ChestType.BronzeChest,
            };

        public bool GetIsVisible() => rewards.Length > 0;

        public string GetName() => TextManager.Msg($"TX_LEAGUE_Name_{index}");

        public string GetIconAtlasSprite() => $"League_Shield_{index}";

        /// <summary>
        /// Without a limit max is -1, which isn't above a min of 0 or more, so 5000 and -1 give the
        /// text with the minimum alone. A negative min is shown as 0.
        /// </summary>
        public string GetTrophyRangeAsText() =>
            TextManager
                .Msg(max > min ? "TX_LEAGUE_TrophyRange" : "TX_LEAGUE_TrophyMin")
                .Replace("<MIN>", MenuMode_Helpers.FormatNumber(Math.Max(0, min)))
                .Replace("<MAX>", MenuMode_Helpers.FormatNumber(max));
    }
}
