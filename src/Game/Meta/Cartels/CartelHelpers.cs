/// <summary>What screens ask about cartels, and do when the player has joined or left one.</summary>
public static class CartelHelpers
{
    static MetaID? PlayerCartel => ProfileManager.Instance.GetProfile().CartelUID;

    public static bool GetIsPlayerCartelValid() => PlayerCartel is { Valid: true };

    public static bool CheckCartelJoinCriteria(long trophies, CartelDataManager.CartelData cartel) =>
        trophies >= cartel.MinTrophies;

    /// <summary>Tells the player if his hero's level is too low for cartels.</summary>
    public static bool RefuseLowLevel()
    {
        HeroManager.GetLevelUpInfo(out _, out var level, out _, out _);
        var least = MetaConstsManager.metaConsts.cartelMinHeroLevel;
        if (level >= least)
            return false;
        Tell("LevelTooLow", MenuMode_Helpers.FormatNumber(least));
        return true;
    }

    /// <summary>A message with one button.</summary>
    /// <param name="subject">Names its texts.</param>
    public static void Tell(string subject, string value = "") =>
        ModalDialog_GenericConfirmation.ShowOneButtonPositive(
            $"TX_CARTEL_{subject}_Title",
            MenuMode_Helpers.WithValue($"TX_CARTEL_{subject}_Message", value),
            $"TX_CARTEL_{subject}_ButtonText",
            null
        );

    public static bool GetCanViewCartel(MetaID? viewedCartelUID) => viewedCartelUID is { Valid: true };

    /// <summary>Whether the player is in a cartel, and the other player isn't in the same one.</summary>
    public static bool GetCanInvitePlayerToCartel(MetaID? viewedCartelUID) =>
        GetIsPlayerCartelValid() && (viewedCartelUID is not { Valid: true } || viewedCartelUID != PlayerCartel);

    /// <summary>Orders search results: the easier a cartel is to join, the earlier it comes.</summary>
    public static int Compare(MetaCartel x, MetaCartel y) =>
        (x.Access, x.MinTrophies, -x.NumMembers).CompareTo((y.Access, y.MinTrophies, -y.NumMembers))
            is not 0
                and var order
            ? order
            : Spelling.Order.Compare(x.Name, y.Name);

    public static bool GetCanEditCartel(CartelDataManager.CartelData? cartelData) =>
        cartelData?.GetPlayerData() is { } player
        && new[]
        {
            MetaCartelPermitIndex.ChangeCartelAccess,
            MetaCartelPermitIndex.ChangeCartelDescription,
            MetaCartelPermitIndex.ChangeCartelIcon,
        }.Any(permit => MetaConstsManager.metaConsts.Permits(player.Rank, permit));

    /// <param name="callback">Is told whether the player's new cartel could not be fetched.</param>
    public static void OnCartelChanged(Action<bool>? callback)
    {
        TutorialManager.Instance.Consume(MenuMode_Cartel.JoinTutorial);
        CartelDataManager.Instance.DropAllCaches();
        CartelDataManager.Instance.CachePlayerCartel(callback, forceRefresh: false);
    }

    /// <summary>Tells the player why the server has declined; false if it has not.</summary>
    public static bool JoinClanGracefulFailed(RequestHandle rh)
    {
        if (!rh.ResponseFail)
            return false;
        var reason = string.Concat(rh.ResponseErrorString.Where(static letter => !char.IsWhiteSpace(letter)));
        if (reason.Length > 0)
            ModalDialog_GenericConfirmation.ShowOneButtonPositive(
                Text("Title"),
                Text("Message"),
                Text("ButtonText"),
                null
            );
        return true;

        string Text(string part)
        {
            var key = $"TX_CARTEL_Error_{reason}_{part}";
            return TextManager.Msg(TextManager.GetHasMessage(key) ? key : $"TX_CARTEL_GenericError_{part}");
        }
    }
}
