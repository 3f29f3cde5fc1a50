/*
 * Shows a long message with two buttons inside the picture instead of in a system dialog, then
 * checks for the panel and its text.
 */
namespace Vaskel.Showroom.Exhibits;

/// <summary>A message that the system couldn't show, with as much to say as the longest of them.</summary>
public sealed class AlertInThePicture : Exhibit
{
    public override int Frames => 4;

    public override void Build()
    {
        // Must be set before Show, or the message would go to the system and not into the picture.
        SystemAlert.UsesSystem = false;
        SystemAlert.Show(
            "Sign in",
            "This stands in for a games service. Your account is the file\n"
                + "/home/somebody/.local/share/Vaskel/Accounts/games-service-with-quite-a-long-name.json\n"
                + "Copy it to another machine to play there with the same profile.",
            ["Sign in", "Not now"],
            static _ => { }
        );
    }

    /// <summary>
    /// The panel is dark, so a middle with a mean R above 0.4 means that it isn't there. Its text
    /// is found by nearly white pixels.
    /// </summary>
    public override string? FindFault(Picture picture) =>
        picture.Mean(0.15f, 0.3f, 0.7f, 0.4f) is { R: > 0.4f } ? "The panel is missing"
        : picture.Share(static colour => colour is { R: > 0.8f, G: > 0.8f, B: > 0.8f }) < 0.003f ? "The text is missing"
        : null;
}
