using Ulvar;

// The bots against which players learn to duel.
public sealed partial class PVPManager
{
    static MetaConsts Consts => MetaConstsManager.metaConsts;

    /// <summary>Whether the active tutorial wants a bot as the opponent.</summary>
    public bool TutorialBotMatch() => TutorialManager.Instance.HasKey("pvpBot");

    /// <summary>From 0 to 2; -1 outside such a tutorial.</summary>
    public int TutorialBotLevel() =>
        !TutorialBotMatch()
            ? -1
            : TutorialManager.Instance.GetActiveTutorialKey("pvpBot") switch
            {
                "1" => 0,
                "2" => 1,
                _ => 2,
            };

    /// <summary>One of the names for that level.</summary>
    public string TutorialBotID()
    {
        var names = ForLevel(Consts.pvpTutorialBotNames1, Consts.pvpTutorialBotNames2, Consts.pvpTutorialBotNames3);
        return names.Length == 0 ? "" : TextManager.Msg(names[Rand.RandomInt(names.Length)]);
    }

    public List<string> TutorialBotSkin() =>
        [.. ForLevel(Consts.pvpTutorialBotSkin1, Consts.pvpTutorialBotSkin2, Consts.pvpTutorialBotSkin3).Split('+')];

    T ForLevel<T>(T first, T second, T third) =>
        TutorialBotLevel() switch
        {
            <= 0 => first,
            1 => second,
            _ => third,
        };
}
