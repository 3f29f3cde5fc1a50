/*
 * Fills the help page with the player's ID, the version, the ad network's number and links whose
 * addresses come from the game's constants. Populate sets the texts and links up, and its button
 * leads to CopyToClipboard. FillIn serves addresses with tokens and ends by adding a checksum. The
 * version and network texts come from the same static methods in all three places, but an address
 * carries the bare AdminID, while page and clipboard use GetPlayerIDText.
 */
using System.Globalization;

public static partial class OptionsHelpers
{
    /// <summary>Where the player finds help, and what to tell those who give it.</summary>
    public sealed class PageHelp : OptionsPage
    {
        // The receiver of the form works out its checksum with the same number.
        const uint HashMultiplier = 31;

        public UITextBlock? uiTextBlockPlayerID,
            uiTextBlockVersion,
            uiTextBlockExternal;
        public XUIOptionPanelButton? optionHelpCentre,
            optionForums,
            optionNewsAndUpdates;
        public XUIOptionPanelButton? optionTermsOfService,
            optionPrivacyPolicy,
            optionLegalNotices;
        public XUIButtonHelper? buttonCopyToClipboard;

        /// <summary>Which build this is, which server it plays on and what the device can do.</summary>
        public static string GetVersionText() =>
            $"{UlvarAnalyticsManager.BundleVersion}-{GlobalVersion.Version}-{ServerTag()} : "
            + $"{DeviceSettings.DeviceCapsMemLevel}{DeviceSettings.DeviceCapsPerfLevel}";

        /// <summary>
        /// The invite ID is added only for players with the permit, so this text can be longer than
        /// the AdminID alone.
        /// </summary>
        public static string GetPlayerIDText() =>
            ProfileManager.Instance.AdminID()
            + (
                ProfileManager.CheckPermit(MetaUserPermitIndex.ShowInviteID)
                    ? $" (IID:{ProfileManager.Instance.InviteID()})"
                    : ""
            );

        public static string GetExternalProviderText() => $"A: {(int)UlvarAdManager.Instance.adNetwork}";

        /// <summary>Puts the facts about this player and machine in place of an address's tokens.</summary>
        public static string FillIn(string template)
        {
            (string Token, string? Value)[] facts =
            [
                ("<DEVICETYPE>", DeviceText()),
                ("<LANGUAGE>", LanguageManager.Instance.GameLanguageCode),
                ("<OSVERSION>", SystemFacts.OperatingSystemText),
                ("<PLAYERID>", ProfileManager.Instance.AdminID()),
                ("<UTCTIME>", WallClock.UtcNow.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture)),
                ("<VERSION>", GetVersionText()),
                ("<EXTERNAL>", GetExternalProviderText()),
                ("<COUNTRY>", LanguageManager.Instance.SystemCountryCode),
                ("<PLATFORM>", SystemFacts.Platform.ToString()),
            ];
            // Each value is escaped, so a space becomes %20 and a null becomes empty text.
            // Escaping also turns "<" into %3C, which keeps a value from being taken for one of
            // the later tokens.
            var address = facts.Aggregate(
                template,
                static (text, fact) => text.Replace(fact.Token, Uri.EscapeDataString(fact.Value ?? ""))
            );
            // The sum is taken while the <HASH> token still stands in the text, so its letters
            // count as well. It starts at 0 and wraps around at 32 bits: "ab" gives 31 * 0 + 97 =
            // 97, then 31 * 97 + 98 = 3105. Changing the order of these two steps would change the
            // result.
            var hash = address.Aggregate(0u, static (sum, letter) => unchecked(HashMultiplier * sum + letter));
            return address.Replace("<HASH>", hash.ToString(CultureInfo.InvariantCulture));
        }

        public override void Populate()
        {
            base.Populate();
            var consts = MetaConstsManager.metaConsts;
            uiTextBlockPlayerID?.Text = GetPlayerIDText();
            uiTextBlockVersion?.Text = GetVersionText();
            uiTextBlockExternal?.Text = GetExternalProviderText();
            buttonCopyToClipboard.OnClick(CopyToClipboard);
            Link(optionHelpCentre, IfSwitchedOn(bit: 0, consts.optionsURL_ZenDeskReport));
            Link(optionForums, IfSwitchedOn(bit: 1, consts.optionsURL_Forums));
            Link(optionNewsAndUpdates, IfSwitchedOn(bit: 3, consts.optionsURL_Updates));
            // The legal links do not depend on the visibility mask.
            Link(optionTermsOfService, consts.optionsURL_TermsOfService);
            Link(optionPrivacyPolicy, consts.optionsURL_PrivacyPolicy);
            Link(optionLegalNotices, consts.optionsURL_Legal);

            // Gives null for a bit that is not set. With a mask of 10, binary 1010, the forums
            // (bit 1) and the news (bit 3) get their addresses, and the help centre (bit 0) gets
            // null.
            string? IfSwitchedOn(int bit, string address) =>
                (consts.optionsHAS_VisibilityMask & 1 << bit) != 0 ? address : null;
        }

        /// <summary>
        /// The wording comes from a translated template. Its values are put in unescaped, unlike in
        /// FillIn, because this is text to read and not an address.
        /// </summary>
        static void CopyToClipboard() =>
            UlvarClipboard.SetClipboard(
                TextManager
                    .Msg("TX_OPTION_CopyToClipboard_Template")
                    .Replace("<PLAYERID>", GetPlayerIDText())
                    .Replace("<VERSION>", GetVersionText())
                    .Replace("<EXTERNAL>", GetExternalProviderText())
            );

        /// <summary>
        /// The order of the three parts is fixed, as nothing but the bar between them tells them
        /// apart. In an address FillIn turns each bar into %7C.
        /// </summary>
        static string DeviceText() =>
            string.Join(
                '|',
                UlvarAnalyticsManager.GetDeviceModel(),
                UlvarAnalyticsManager.GetSystemDevice(),
                UlvarAnalyticsManager.GetSystemHardware()
            );

        /// <summary>
        /// A server that is not listed shows as "?", so the version text has a tag in any case.
        /// </summary>
        static string ServerTag() =>
            ServerDataManager.SelectedServer switch
            {
                ServerDataManager.MetaServers.GAEInternalDevelopment => "IntDev",
                ServerDataManager.MetaServers.GAEExternalDemo => "ExtDem",
                ServerDataManager.MetaServers.GAEExternalQA => "ExtQA",
                ServerDataManager.MetaServers.GAEExternalProduction => "P",
                ServerDataManager.MetaServers.GAEExternalStaging => "ExtStg",
                _ => "?",
            };
    }
}
