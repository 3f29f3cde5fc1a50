/*
 * Shows three cartel rows and four member rows in two panels, filled from made-up data. Compose
 * sets how many rows there are, and Populate finds them by type and derives each one's values from
 * its index. Names of many wide letters and one with markup show how the rows cope with awkward
 * text.
 */
using Vaskel.Content.Screens;
using static Vaskel.Content.Screens.Kit;

namespace Vaskel.Showroom.Exhibits;

/// <summary>The rows of the cartel screen: cartels that were found, and members of one.</summary>
public sealed class CartelSheet : ScreenExhibit
{
    protected override SceneObject Compose() =>
        Column(
                Space.L,
                Panel(Column(Space.S, Several(3, _ => CartelScreen.Row().Get<UIElement>()!))).Wide(1000),
                Panel(Column(Space.XS, Several(4, _ => CartelPage.Member().Get<UIElement>()!))).Wide(720)
            )
            .At(Anchor.MiddleCentre)
            .SceneObject;

    protected override void Populate(SceneObject copy)
    {
        // The names are picked by index from an array of three, so a fourth row would throw.
        // Trophies halve from row to row: 123456, 61728, 30864.
        foreach (var (index, row) in copy.GetAllBelow<XUICartelPanel_Cartel>().Index())
        {
            row.Populate(
                new MetaCartel
                {
                    InternalID = $"{index + 1}",
                    Name = new MetaUTF8String(new[] { "Night Herons", "<b>The Magpies", "WWWWWWWWWWWWWWWWW" }[index]),
                    Access = (MetaCartel.Accessibility)(index % 2),
                    NumMembers = 30 - index,
                    Trophies = 123_456 >> index,
                }
            );
            EmblemSheet.Dress(row.cartelIcon!.uiImageIcon!, index + 3);
        }
        // Shifting gives falling values: levels 60, 30, 15, 7. Multiplication binds tighter than
        // the shift, so points drop to an eighth each time: 1234567, 154320, 19290, 2411. The
        // index also serves as the rank, from 0 to 3.
        foreach (var (index, row) in copy.GetAllBelow<XUICartelPanel_Member>().Index())
            row.Populate(
                new MetaCartelMember
                {
                    InternalID = $"{index + 1}",
                    ProfileID = $"{index + 1}",
                    Name = new MetaUTF8String(index == 0 ? "WWWWWWWWWWWW" : "Heron"),
                    Rank = (MetaCartelRank)index,
                    Level = 60 >> index,
                    Trophies = 2900 >> index,
                    CartelPoints = 1_234_567 >> 3 * index,
                },
                position: index + 1,
                XUICartelPanel_Member.SortCriteria.ClanPoints,
                playerRank: MetaCartelRank.Leader
            );
    }
}
