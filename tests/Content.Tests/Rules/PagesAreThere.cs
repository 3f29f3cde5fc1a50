/*
 * Puts the code of each language into three addresses from the game's constants and reports those
 * for which there is no download.
 */
namespace Vaskel.Content.Tests;

/// <summary>A page of our own that the options link to exists in every language.</summary>
sealed class PagesAreThere : ContentRule
{
    public override IEnumerable<string> Check(ShippedContent content)
    {
        var constants = content.Tables.Read<MetaConsts>(ProfileManager.CreateTweakFileName());
        // Replace leaves an address without the placeholder as it is, so if its page is missing,
        // it is reported once for each language.
        return
        [
            .. from address in new[]
            {
                constants.optionsURL_ZenDeskReport,
                constants.optionsURL_PrivacyPolicy,
                constants.optionsURL_Legal,
            }
            from language in TableFiles.Languages
            let page = address.Replace("<LANGUAGE>", language.languageCode)
            where !content.HasDownload(page)
            select $"The options link to {page}, which doesn't exist",
        ];
    }
}
