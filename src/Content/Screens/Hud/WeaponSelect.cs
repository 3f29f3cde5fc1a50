/*
 * Builds the weapon control: a button at the bottom and above it a list that starts switched off.
 * The list sits in a clipping pile that stays active, so the button keeps its place while the list
 * is hidden.
 */
using static Vaskel.Content.Screens.Kit;

namespace Vaskel.Content.Screens;

/// <summary>A button, and above it a list of the kinds of weapon, each as high as the button.</summary>
public static class WeaponSelect
{
    /// <summary>
    /// Sets the number of images, the weights of the highlight and the total height together.
    /// </summary>
    const int Kinds = 5;
    /// <summary>
    /// The whole is (5 + 1) × 44 = 264 high; less the button, 220 is left for five kinds of 44.
    /// </summary>
    const float Band = 44;

    public static UIElement Make(out XUIInGameWeaponSelect control) =>
        WidgetIn(
                "Weapon select",
                view =>
                {
                    // Must be set before Cells reads it below.
                    view.panelOptions = [.. Enumerable.Range(0, Kinds).Select(_ => Image(Icon.Rifle, 32))];
                    // The gaps weigh 0 and 4, so the highlight starts on the topmost kind. It lies
                    // over the panel and under the images.
                    return Downwards(
                        0,
                        Pile(
                                Pile(
                                        Plate(Ink.Panel),
                                        Downwards(
                                                0,
                                                Gap(0, 0).Fills(0),
                                                Plate(Ink.Raised).Fills(),
                                                Gap(0, 0).Fills(Kinds - 1)
                                            )
                                            .To(out view.uiGridHighlightLayout),
                                        Cells(1, view.panelOptions)
                                    )
                                    .Inactive()
                                    .To(out view.uiElementOptions)
                            )
                            .Clipping()
                            .Fills(),
                        Plate(Ink.Shade, Image(Icon.Rifle, 32).To(out view.uiImageActive)).High(Band)
                    );
                },
                out control
            )
            .Sized(104, (Kinds + 1) * Band);
}
