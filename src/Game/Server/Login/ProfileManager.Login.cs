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

    /// <summary>How the profile on this device and the account that the player is signed in to belong together.</summary>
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

    /// <summary>Shows the questions of the login in place of the system.</summary>
    public interface ILoginDialogHandler
    {
        /// <param name="callback">Gets the index of the button.</param>
        void PresentMessageBox(string dialogId, string title, string body, string[] buttons, Action<int> callback);
    }

    public int ProfilePermutation { get; set; } = (int)Unknown;

    // What happened during the last login. Reading one clears it.

    public bool ProfileChangedDuringLogin => Take(ref profileChanged);

    public bool ProfileCreatedDuringLogin => Take(ref profileCreated);

    public bool ProfilePlatformLinkedDuringLogin => Take(ref profileLinked);

    public bool ProfileRecoveredDuringLogin => Take(ref profileRecovered);

    public string? ProfileDeviceLinkedResultDuringLogin => Take(ref profileDeviceLinked);

    // The player has answered this conflict before the restart, so the login doesn't ask again.

    public bool ProfileError4Notified { get; set; }

    public bool ProfileError5Notified { get; set; }

    public bool ProfileError7Notified { get; set; }

    /// <summary>Notes that the player keeps this profile, although the account brings one of its own.</summary>
    public void StayWithout(string account)
    {
        PlayerPrefsHelper.WriteString(StaysWithoutKey, DigestWith(account));
        Preferences.Save();
    }

    bool StaysWithout(string account) => PlayerPrefsHelper.ReadString(StaysWithoutKey, "") == DigestWith(account);

    string DigestWith(string account) => Protocol.Digest(Encoding.UTF8.GetBytes($"{profileID}:{account}"));

    public ProfilePermutationEnum GetProfilePermutationEnum() => (ProfilePermutationEnum)ProfilePermutation;

    /// <summary>Whether some account can bring the profile back.</summary>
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

    /// <summary>Under which a system's key chain would keep the identity.</summary>
    public string GetLoginHandlerKeyChainRecoveryKey() => loginHandler.KeyChainRecoveryKey;

    public void SetLoginHandler(LoginHandler handler) => loginHandler = handler;

    public void SetDialogHandler(ILoginDialogHandler? handler) => dialogHandler = handler;

    /// <summary>Logs in to the profile of this device, or to a new one.</summary>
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
