/// <summary>Holds the player's profile: who it is and what it owns.</summary>
public sealed class ProfileManager : MonoSingletonAuto<ProfileManager>
{
    MetaID profileID = new("");

    /// <summary>An empty text until the player has logged in.</summary>
    public MetaID GetUID() => profileID;
}
