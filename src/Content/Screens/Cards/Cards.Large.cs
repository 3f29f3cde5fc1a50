/*
 * Builds the large card and the stacks of card backs. Large makes one face, surrounds it with a
 * light for each of six rarity values, and puts the whole under a timeline that can shrink it
 * away. LargeFace and Window store the parts they make in fields of the view, which is how a card
 * is filled and moved later. Shine does not hold the face it is given but scales it from outside,
 * so the face has to be built before the lights. Backs stands apart from the view and returns bare
 * elements that its caller switches on.
 */
using Ulvar;
using static Ulvar.TimelineRange;
using static Vaskel.Content.Screens.Kit;

namespace Vaskel.Content.Screens;

// The card with a window that shows its model, and its back.
public static partial class Cards
{
    /// <summary>
    /// Large and Backs share this size so that a back and a face cover each other exactly. The
    /// reward dialog also measures its column of facts from half this width, so a wider card pushes
    /// the facts outwards.
    /// </summary>
    public const float LargeWidth = 260;
    public const float LargeHeight = 380;

    /// <summary>At this distance, a model of <see cref="CardModels"/> fills the window.</summary>
    public const float ModelDistance = 2.5f;

    /// <summary>
    /// The holder does not clip, because the lights reach 26 beyond the card on each side and the
    /// face swells to 1.1 times its size when a reward is turned up.
    /// </summary>
    public static UIElement Large(out XUIFullScreenCard card) =>
        WidgetIn(
                "PF_FullScreenCard",
                view =>
                {
                    // One face serves all the lights. Each light's timeline writes the Scale of
                    // this same element, so two of them running together would compete for it.
                    var face = LargeFace(view);
                    // The lights and the face get a pile of their own, whose Scale belongs to the
                    // equipping timeline below. The lights scale the face inside it, so both
                    // movements can apply without overwriting each other. The light for Unknown
                    // goes to timelineCommodity.
                    var whole = Pile(
                        Shine(CardRarity.Common, face, out view.timelineCommon),
                        Shine(CardRarity.Rare, face, out view.timelineRare),
                        Shine(CardRarity.Epic, face, out view.timelineEpic),
                        Shine(CardRarity.Legendary, face, out view.timelineLegendary),
                        Shine(CardRarity.Mythical, face, out view.timelineMythical),
                        Shine(CardRarity.Unknown, face, out view.timelineCommodity),
                        face
                    );
                    // The first key stands at 1, so the Default range, 0 to 0.1, shows the card at
                    // full size. Equipped swells it to 1.06 at 1.1, then shrinks it to 0.4 at 1.3
                    // and to nothing at 1.45. The two events sit on those last two keys, so shift
                    // them along with the keys.
                    return Pile(
                        whole.Animated(
                            out view.timelineEquipped,
                            seconds: 2,
                            plays: "Default",
                            Grows(whole, (1, 1), (1.1f, 1.06f), (1.3f, 0.4f), (1.45f, 0)),
                            Timeline.Range("Default", 0, 0.1f, EndAction.Pause),
                            Timeline.Range("Equipped", 1, 1.6f, EndAction.Pause),
                            Timeline.EnableEvent("CardOff", 1.3f),
                            Timeline.EnableEvent("MinicardOff", 1.45f)
                        )
                    );
                },
                out card
            )
            .Sized(LargeWidth, LargeHeight)
            .Set(holder => holder.ClipContents = false);

    /// <summary>The backs of all rarities on top of each other, from the most common on.</summary>
    public static UIGrid Backs() =>
        Pile(Array.ConvertAll(Rarities, rarity => Back(MenuMode_Helpers.GetRarityColour(rarity)).Inactive()))
            .Sized(LargeWidth, LargeHeight);

    /// <summary>
    /// The shadow is inset by a negative amount and therefore stands out 28 beyond the card as a
    /// coloured rim. Backs makes each of these inactive, so a stack shows nothing until the back of
    /// one rarity is switched on.
    /// </summary>
    static UIElement Back(Colour rarity) =>
        Pile(
            Backed(Surface.Shadow, rarity).Inset(-28),
            Plate(Ink.Raised),
            Stretched(Surface.Glow, rarity),
            Backed(Surface.Outline, Ink.Paper with { A = 0.35f }).Inset(14),
            Image(Surface.Hoop, 120, Ink.Paper with { A = 0.35f }),
            Image(Icon.Scope, 72, Ink.Paper),
            Backed(Surface.BoldOutline, rarity)
        );

    /// <summary>
    /// The caption under the window has a fixed height of 72 and the window fills what is left, so
    /// a change of LargeHeight goes to the picture. The count and the equipped badge share the top
    /// right corner and both start hidden; showing both would lay one over the other.
    /// </summary>
    static UIElement LargeFace(XUIFullScreenCard view) =>
        Plate(
            Ink.Ground,
            Pile(
                Downwards(
                        0,
                        Pile(
                                Backed(Surface.FadeFromBottom, Ink.Raised),
                                Stretched(Surface.Glow, Ink.Secondary with { A = 0.45f }),
                                Window(view),
                                Chip(
                                        Row(
                                            4,
                                            Image(Icon.Rank, 18, Ink.Accent),
                                            Readout(Face.Figure).To(out view.uiTextBlockRank)
                                        )
                                    )
                                    .At(Anchor.TopLeft)
                                    .Inset(Space.S)
                                    .To(out view.uiElementRank),
                                Chip(Readout(Face.Figure).To(out view.uiTextBlockCount))
                                    .At(Anchor.TopRight)
                                    .Inset(Space.S)
                                    .Hidden()
                                    .To(out view.uiElementCount),
                                Badge(Ink.Good, out var equipped)
                                    .Set(_ => equipped.TextManagerMessage = "TX_WeaponPurchase_Equipped")
                                    .At(Anchor.TopRight)
                                    .Inset(12)
                                    .Hidden()
                                    .To(out view.uiElementEquipped)
                            )
                            .Fills(),
                        Column(
                                Space.XS,
                                Readout(Face.Heading).Centred().To(out view.uiTextBlockName),
                                Amount(
                                        Image(Icon.Cash).To(out view.uiImageType),
                                        Readout(Face.Emphasis.In(Ink.Secondary)).To(out view.uiTextBlockType)
                                    )
                                    .At(Anchor.Centre)
                                    .To(out view.uiElementCardType),
                                Readout(Face.Small).Centred().To(out view.uiTextBlockNumber)
                            )
                            .Inset(Space.M, 12)
                            .High(72)
                    )
                    .Inset(2),
                Backed(Surface.BoldOutline, Ink.Common).To(out view.uiBorderRarity)
            )
        );

    /// <summary>
    /// The three content objects have to be in their fields before ModelWindow is called, because
    /// the call reads them from there to put them on the stage. They stand on the same stage, each
    /// under its own swaying parent, so a model placed in any of them rocks.
    /// </summary>
    static UIElement Window(XUIFullScreenCard view)
    {
        (view.goCardContentGeneric, view.goCardContentCharacter, view.goCardContentWeapon) = (
            Swaying("Thing"),
            Swaying("Gear"),
            Swaying("Weapon")
        );
        // The camera stands ModelDistance back along the z axis, so at (0, 0, -2.5). Models are
        // scaled to fill the window from there, and moving the camera alone would crop or shrink
        // them.
        var window = ModelWindow(
            out view.stage,
            out view.uiViewport3DContentCharacter,
            MenuLayers.Character,
            -Vector3.UnitZ * ModelDistance,
            pixels: 512,
            view.goCardContentGeneric,
            view.goCardContentCharacter,
            view.goCardContentWeapon
        );
        // This works only after the call above, which fills the viewport field through its out
        // argument.
        view.uiViewport3DCamera = view.uiViewport3DContentCharacter.ViewCamera;
        return window;
    }

    /// <summary>A place on a stage that rocks whatever stands on it.</summary>
    internal static SceneObject Swaying(string name) => New<CardMotionSway>(name).SceneObject;

    /// <summary>The light round a card. A reward is turned face up with it; in a loadout it only settles.</summary>
    static UIElement Shine(CardRarity rarity, UIElement face, out TimelineController timeline)
    {
        // Splits one clock into two movements: before 1 the card settles, from 1 on it is turned
        // up. Both the CardReward range and the curves below use it, so they stay in step.
        const float turning = 1;
        // The light gets stronger with the numeric value of the rarity: a value of 3 gives an
        // alpha of 0.5 + 0.3 = 0.8. Renumbering the enum would change the look.
        var light = MenuMode_Helpers.GetRarityColour(rarity) with { A = 0.5f + 0.1f * (int)rarity };
        return Holder(Backed(Surface.Shadow, light).Inset(-26).To(out var halo))
            .Named($"Timeline: {rarity}")
            .Set(holder => holder.ClipContents = false)
            .Animated(
                out timeline,
                seconds: 2,
                plays: "Loadoutscreen",
                Follows(face, nameof(face.Scale), Width, Height),
                Follows(halo, nameof(halo.Scale), Width, Height),
                Timeline.Range("Loadoutscreen", 0, 0.4f, EndAction.Pause),
                Timeline.Range("CardReward", turning, turning + 0.6f, EndAction.Pause)
            )
            .Inactive();

        // In the reward movement the width starts at zero, with the card edge on, and opens within
        // 0.2. The back in the reward dialog closes to zero width in the same way, so back and
        // face read as one turn.
        static float Width(float time) => time < turning ? Height(time) : Pace.Out(time - turning, 0.2f) * Height(time);

        // Settling goes from 0.94 to 1. Turning up starts at 1.1 and is back at 1 after 0.45,
        // which is inside the 0.6 of its range.
        static float Height(float time) =>
            time < turning
                ? 0.94f + 0.06f * Pace.Out(time, Motion.Usual)
                : 1.1f - 0.1f * Pace.Out(time - turning, 0.45f);
    }
}
