/// <summary>What other parts of the game have to know about any screen.</summary>
[System.Flags]
public enum ScreenTraits
{
    None = 0,

    /// <summary>The player stays on this screen, and doesn't only pass through.</summary>
    Stable = 1,

    /// <summary>One of the menus, not a mission or its results. Badges and events show, and deliveries arrive.</summary>
    Menu = Stable | 2,

    /// <summary>The purse lies above it, and the handle of the side window beside it.</summary>
    Strips = 4,

    /// <summary>Where the player lands after a boot, a mission or a duel; the music starts there.</summary>
    StartsMusic = 8,

    /// <summary>What was bought is handed over here.</summary>
    TakesPurchases = 16,

    /// <summary>A new level of the player is celebrated here.</summary>
    ShowsLevelUps = 32,

    /// <summary>Questions about the player's account may come here.</summary>
    AsksAboutAccount = 64,
}
