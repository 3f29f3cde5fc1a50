/*
 * Puts a paragraph and two buttons into the kit's dialog frame; no text keys are given, so the
 * words are written directly, the question's in Compose and the title's in Populate.
 */
using Vaskel.Content.Screens;
using static Vaskel.Content.Screens.Kit;
using static Vaskel.Showroom.Exhibits.KitSheet;

namespace Vaskel.Showroom.Exhibits;

/// <summary>The frame of every dialog, round a plain question.</summary>
public sealed class KitDialog : ScreenExhibit
{
    protected override SceneObject Compose() =>
        Dialog(
            titleKey: null,
            Column(
                Space.L,
                Paragraph(null, Face.Body)
                    .Set(text => text.Text = "The energy for this attempt is spent either way. Leave the mission?"),
                Actions(Captioned("Leave", Look.Danger), Captioned("Stay", Look.Primary))
            )
        ).SceneObject;

    /// <summary>
    /// Compose gives the frame no title key, so the title is found by its object's name and written
    /// here.
    /// </summary>
    protected override void Populate(SceneObject copy) =>
        UIHelper.SetTextBlockText(copy, "TextBlock: Header Title", "Quit mission");
}
