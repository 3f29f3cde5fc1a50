/*
 * Logs in with the device's identity, or creates a profile if there is none, and then handles a
 * changed key or a forced new profile.
 */
using static ProfileManager.ProfilePermutationEnum;

public partial class ProfileManager
{
    /// <summary>Doesn't use accounts: the profile belongs to this device only.</summary>
    public sealed class LoginHandlerBasic(ProfileManager owner) : LoginHandler(owner, "A")
    {
        protected override IEnumerable<CustomYieldInstruction> Execute()
        {
            prof.ProfilePermutation = (int)Unknown0;
            foreach (var step in FindIdentity())
                yield return step;
            yield return prof.profileID.Valid ? RequestLogIn(NoAccount) : RequestCreateProfile(NoAccount);
            // Concat is lazy, so the second part checks Error only after the first has ended.
            foreach (var step in RenewKey(NoAccount).Concat(ObeyForcedNewProfile()))
                yield return step;
        }
    }
}
