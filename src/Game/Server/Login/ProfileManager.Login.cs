using System.Text;
using static ProfileManager.ProfilePermutationEnum;

public partial class ProfileManager
{
    const string StaysWithoutKey = "StaysWithoutAccount";

    LoginHandler loginHandler;
    ILoginDialogHandler? dialogHandler;
    bool profileChanged;
    bool profileCreated;
    bool profileLinked;
    bool profileRecovered;
    string? profileDeviceLinked;

    /// <summary>How this device's profile relates to the account that the player is signed in to.</summary>
    public enum ProfilePermutationEnum
    {
        Unknown = -1,
        Unknown0 = 0,
        NoAuthAccountProfNotLinked = 1,
        NoAuthAccountProfLinked = 2,
        AuthAccountJustLinkedToThisProf = 3,
        AuthAccountNotLinkedProfLinked = 4,
        AuthAccountLinkedProfNotLinked = 5,
        AuthAccountLinkedToThisProf = 6,
        AuthAccountLinkedProfLinkedToOther = 7,
    }

    /// <summary>Shows the login's questions instead of the system.</summary>
    public interface ILoginDialogHandler
    {
        /// <param name="callback">Receives the index of the button.</param>
        void PresentMessageBox(string dialogId, string title, string body, string[] buttons, Action<int> callback);
    }

    public int ProfilePermutation { get; set; } = (int)Unknown;

    // Events during the last login. Reading one clears it.

    public bool ProfileChangedDuringLogin => Take(ref profileChanged);

    public bool ProfileCreatedDuringLogin => Take(ref profileCreated);

    public bool ProfilePlatformLinkedDuringLogin => Take(ref profileLinked);

    public bool ProfileRecoveredDuringLogin => Take(ref profileRecovered);

    public string? ProfileDeviceLinkedResultDuringLogin => Take(ref profileDeviceLinked);

    // Whether the player has already answered this conflict before the restart, so that the login doesn't ask again.

    public bool ProfileError4Notified { get; set; }

    public bool ProfileError5Notified { get; set; }

    public bool ProfileError7Notified { get; set; }

    /// <summary>Records that the player keeps this profile, although the account has its own.</summary>
    public void StayWithout(string account)
    {
        PlayerPrefsHelper.WriteString(StaysWithoutKey, DigestWith(account));
        Preferences.Save();
    }

    bool StaysWithout(string account) => PlayerPrefsHelper.ReadString(StaysWithoutKey, "") == DigestWith(account);

    string DigestWith(string account) => Protocol.Digest(Encoding.UTF8.GetBytes($"{profileID}:{account}"));

    public ProfilePermutationEnum GetProfilePermutationEnum() => (ProfilePermutationEnum)ProfilePermutation;

    /// <summary>Whether any account can restore the profile.</summary>
    public bool IsProfileSecured() =>
        IsProfileSecuredAgainstCurrentSocialAccount()
        || GetProfilePermutationEnum()
            is NoAuthAccountProfLinked
                or AuthAccountNotLinkedProfLinked
                or AuthAccountLinkedProfLinkedToOther;

    public bool IsProfileSecuredAgainstCurrentSocialAccount() =>
        GetProfilePermutationEnum() is AuthAccountJustLinkedToThisProf or AuthAccountLinkedToThisProf;

    public bool DoesProfilePermutationInferSocialAccount() =>
        GetProfilePermutationEnum() is >= AuthAccountJustLinkedToThisProf and <= AuthAccountLinkedProfLinkedToOther;

    public bool IsLoginHandlerExecuting() => loginHandler.isExecuting;

    public string GetLoginHandlerAuthProvider() => loginHandler.authProvider;

    /// <summary>The name under which a system's key chain would store the identity.</summary>
    public string GetLoginHandlerKeyChainRecoveryKey() => loginHandler.KeyChainRecoveryKey;

    public void SetLoginHandler(LoginHandler handler) => loginHandler = handler;

    public void SetDialogHandler(ILoginDialogHandler? handler) => dialogHandler = handler;

    /// <summary>Logs in to this device's profile, or to a new one.</summary>
    public RequestHandle LoginAsync()
    {
        var handle = new RequestHandle("LogIn");
        StartCoroutine(loginHandler.Login(handle));
        return handle;
    }

    static T? Take<T>(ref T? value)
    {
        var taken = value;
        value = default;
        return taken;
    }
}
