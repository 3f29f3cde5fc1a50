/*
 * Builds each icon as a sprite by combining figures with +, - and &, then handing the result to Of
 * with the name it is known by. A figure is only a function from a point to a distance, so nothing
 * is drawn while these fields are set up; the sprites are painted later, when a SpriteSheet asks
 * for them. Shapes holds the figures that several icons share. Static fields are set in the order
 * of the text, so a field that builds on another icon, as GoldStar, GearBuffs and AskedForByName
 * do, must stay below it.
 */
using static Vaskel.Content.Screens.AtlasSprite;
using static Vaskel.Content.Screens.Figure;

namespace Vaskel.Content.Screens;

/// <summary>The icons: one family, filled, geometric, and clear at 20 units. A new one is a new field.</summary>
public static class Icon
{
    // Controls
    public static readonly AtlasSprite Back = Of("Icon_Back", Shapes.Chevron.Turned(180));
    public static readonly AtlasSprite Forward = Of("Icon_Forward", Shapes.Chevron);
    /// <summary>
    /// Turned goes clockwise and the chevron points right, so a quarter turn back makes it point
    /// up.
    /// </summary>
    public static readonly AtlasSprite Up = Of("Icon_Up", Shapes.Chevron.Turned(-90));
    public static readonly AtlasSprite Down = Of("Icon_Down", Shapes.Chevron.Turned(90));
    /// <summary>
    /// Mirrored replaces x by 24 - x, so the stroke from 6, 6 to 18, 18 gains its partner from 18,
    /// 6 to 6, 18.
    /// </summary>
    public static readonly AtlasSprite Close = Of("Icon_Close", Line(2.6f, 6, 6, 18, 18).Mirrored());
    public static readonly AtlasSprite Tick = Of("Icon_Tick", Line(3, 4.5f, 12.5f, 9.5f, 17.5f, 19.5f, 6.5f));
    public static readonly AtlasSprite Plus = Of("Icon_Plus", Line(3, 12, 5, 12, 19).Around(4));
    public static readonly AtlasSprite Minus = Of("Icon_Minus", Line(3, 5, 12, 19, 12));
    public static readonly AtlasSprite Pause = Of("Icon_Pause", Box(6, 4, 4, 16, 1).Mirrored());
    /// <summary>
    /// Growing by 1 rounds the corners and pushes each side out, so the corners are set 1 further
    /// in than the icon is meant to reach: the left side at 8 ends up at 7.
    /// </summary>
    public static readonly AtlasSprite Play = Of("Icon_Play", Polygon(8, 5, 19, 12, 8, 19).Grown(1));
    public static readonly AtlasSprite Restart = Of("Icon_Restart", Shapes.RoundArrow);
    public static readonly AtlasSprite Leave = Of(
        "Icon_Leave",
        Line(2.2f, 12, 4, 4.5f, 4, 4.5f, 20, 12, 20) + Line(2.4f, 10, 12, 18, 12) + Polygon(16, 7, 22.5f, 12, 16, 17)
    );
    /// <summary>
    /// Only the one tooth is repeated, every 45 degrees, because the method call binds before the
    /// operators. The tooth reaches down to 6.8, well past the rim of the disc at 4.5, so no gap
    /// shows between them. The hole is cut last, from the joined shape.
    /// </summary>
    public static readonly AtlasSprite Options = Of(
        "Icon_Options",
        Disc(12, 12, 7.5f) + Box(10, 1.8f, 4, 5, 1).Around(8) - Disc(12, 12, 3.4f)
    );
    public static readonly AtlasSprite Menu = Of(
        "Icon_Menu",
        Line(2.4f, 4, 6, 20, 6) + Line(2.4f, 4, 12, 20, 12) + Line(2.4f, 4, 18, 20, 18)
    );
    public static readonly AtlasSprite Information = Of(
        "Icon_Information",
        Disc(12, 12, 10) - Disc(12, 7.3f, 1.6f) - Box(10.6f, 10.3f, 2.8f, 7.7f)
    );
    public static readonly AtlasSprite Warning = Of(
        "Icon_Warning",
        Polygon(12, 3.5f, 21.5f, 20, 2.5f, 20).Grown(1.2f) - Box(10.8f, 8.5f, 2.4f, 6.5f) - Disc(12, 17.7f, 1.4f)
    );
    /// <summary>
    /// The handle starts 7.07 from the centre of the ring, just within its outer edge at 6 + 1.2 =
    /// 7.2, so the two join.
    /// </summary>
    public static readonly AtlasSprite Search = Of(
        "Icon_Search",
        Ring(10, 10, 6, 2.4f) + Line(3, 15, 15, 20.5f, 20.5f)
    );
    /// <summary>
    /// Drawn upright with the tip at the bottom, which keeps the coordinates simple, and then
    /// turned as a whole. The tip at 12, 23.5 lands near 3.9, 20.1, at the lower left. The gaps of
    /// 1 between the three pieces survive the turn.
    /// </summary>
    public static readonly AtlasSprite Edit = Of(
        "Icon_Edit",
        (
            Box(9.5f, 0.5f, 5, 3.5f, 1) + Box(9.5f, 5, 5, 12.5f, 0) + Polygon(9.5f, 18.5f, 14.5f, 18.5f, 12, 23.5f)
        ).Turned(45)
    );
    public static readonly AtlasSprite Download = Of(
        "Icon_Download",
        Box(10.3f, 3, 3.4f, 8) + Polygon(6, 10, 18, 10, 12, 17) + Box(4, 19, 16, 2.4f)
    );
    public static readonly AtlasSprite Locked = Of("MET_Icon_Padlock_Closed", Shapes.LockBody + Shapes.Shackle);
    /// <summary>
    /// The box cuts the right leg of the raised shackle off at 6.5, which leaves it 4 above the
    /// body. The cut stays inside the brackets because the box reaches down to 12.5 and would
    /// otherwise bite into the body, which starts at 10.5.
    /// </summary>
    public static readonly AtlasSprite Unlocked = Of(
        "MET_Icon_Padlock_Open",
        Shapes.LockBody + (Shapes.Shackle.Moved(0, -1.5f) - Box(13, 6.5f, 8, 6))
    );
    public static readonly AtlasSprite Timer = Of(
        "MET_Timer",
        Disc(12, 13.5f, 8.5f) + Box(9, 1.5f, 6, 2.3f) - Line(2, 12, 8.5f, 12, 13.5f, 15.3f, 15.5f)
    );
    public static readonly AtlasSprite Video = Of(
        "Icon_Video",
        Box(2, 5, 20, 14, 2.5f) - Polygon(9.7f, 8.3f, 16, 12, 9.7f, 15.7f)
    );
    /// <summary>
    /// Angles count clockwise from straight up, so 90 is to the right. Both arcs are centred on
    /// that direction, and so open evenly away from the speaker.
    /// </summary>
    public static readonly AtlasSprite Sound = Of(
        "Icon_Sound",
        Polygon(3, 9, 7, 9, 12, 4.5f, 12, 19.5f, 7, 15, 3, 15)
            + Arc(12, 12, 4.5f, 50, 130, 1.8f)
            + Arc(12, 12, 8.7f, 45, 135, 1.8f)
    );
    public static readonly AtlasSprite Music = Of(
        "Icon_Music",
        Disc(6.5f, 18, 3.2f)
            + Disc(17, 16, 3.2f)
            + Line(2, 8.7f, 18, 8.7f, 6)
            + Line(2, 19.2f, 16, 19.2f, 4)
            + Polygon(7.7f, 5, 20.2f, 2.5f, 20.2f, 6.7f, 7.7f, 9.2f)
    );
    public static readonly AtlasSprite Mouse = Of(
        "Icon_Mouse",
        Box(5.5f, 2, 13, 20, 6.5f) - Box(11.3f, 0, 1.4f, 10.5f, 0) - Box(0, 9.8f, 24, 1.4f, 0)
    );
    /// <summary>
    /// The arc runs from the top clockwise to the left, which leaves the upper left quarter open;
    /// without that gap a turning ring would look still.
    /// </summary>
    public static readonly AtlasSprite Spinner = Of("Icon_Spinner", Arc(12, 12, 9, 0, 270, 2.6f));
    public static readonly AtlasSprite Pointer = Of("Icon_Pointer", Polygon(4, 7, 20, 7, 12, 19).Grown(0.8f));

    // Money and rewards
    public static readonly AtlasSprite Star = Of("Icon_Star", Shapes.FiveStar);
    public static readonly AtlasSprite GoldStar = Star.As("Icon_Star_Gold", Ink.Accent);
    /// <summary>
    /// Cutting out a smaller star leaves a band 1.5 wide that lies wholly inside the edge, so this
    /// icon is exactly as large as Star. Outline would put half of its width outside.
    /// </summary>
    public static readonly AtlasSprite StarOutline = Of(
        "Icon_StarOutline",
        Shapes.FiveStar - Shapes.FiveStar.Grown(-1.5f)
    );
    public static readonly AtlasSprite Cash = Of(
        "Icon_Cash",
        (Box(1.5f, 6, 21, 12, 1.5f) - Ring(12, 12, 3.1f, 1.5f) - Disc(5, 12, 1.1f).Mirrored())
    );
    /// <summary>
    /// One ingot with its growth spans 7 to 17. Moved by -5.5 it spans 1.5 to 11.5, and its mirror
    /// image 12.5 to 22.5, so the lower two stand 1 apart. The third is moved after that, centred
    /// above them.
    /// </summary>
    public static readonly AtlasSprite Gold = Of(
        "Icon_Gold",
        Shapes.Ingot.Moved(-5.5f, 4).Mirrored() + Shapes.Ingot.Moved(0, -3.5f)
    );
    /// <summary>
    /// Star needs its class name here, because the field Star of this class hides the method that
    /// the using line brings in.
    /// </summary>
    public static readonly AtlasSprite Coin = Of(
        "Icon_Coin",
        Disc(12, 12, 10) - Ring(12, 12, 7, 1.1f) - Figure.Star(12, 12.3f, 4.6f, 2)
    );
    public static readonly AtlasSprite Gem = Of(
        "Icon_Gem",
        Polygon(7, 4, 17, 4, 22.5f, 10, 12, 21.5f, 1.5f, 10)
            - Line(1, 0, 10, 24, 10)
            - Line(1, 10.3f, 3, 8, 10, 12, 22).Mirrored()
    );
    public static readonly AtlasSprite Ticket = Of(
        "Icon_Ticket",
        Box(1.5f, 6, 21, 12, 1.5f) - Disc(1.5f, 12, 2.4f).Mirrored() - Figure.Star(12, 12.3f, 4.2f, 1.8f)
    );
    /// <summary>
    /// A star becomes a regular hexagon when its inner radius is the outer one times the cosine of
    /// 30 degrees, here 10.5 * 0.866 = 9.09, since the inner points then lie on the straight sides.
    /// Change both radii together.
    /// </summary>
    public static readonly AtlasSprite Token = Of(
        "Icon_Token",
        Figure.Star(12, 12, 10.5f, 9.09f, 6) - Ring(12, 12, 4.5f, 1.8f)
    );
    public static readonly AtlasSprite Energy = Of(
        "Icon_Energy",
        Polygon(14.5f, 1.5f, 4.5f, 13.7f, 11, 13.7f, 9.5f, 22.5f, 19.5f, 10.3f, 13, 10.3f).Grown(0.3f)
    );
    /// <summary>
    /// The corner radius is half the width, so the bottom of the cup is a half circle. The box
    /// starts above the icon and is cut at 3, which removes its round upper end and leaves a flat
    /// rim.
    /// </summary>
    public static readonly AtlasSprite Trophy = Of(
        "Icon_Points_Trophy",
        (Box(6.5f, -4, 11, 18.5f, 5.5f) & Box(0, 3, 24, 21))
            + Line(1.6f, 7, 5.5f, 3.3f, 5.5f, 3.8f, 9, 7.5f, 11.5f).Mirrored()
            + Box(10.7f, 13, 2.6f, 6)
            + Box(7, 18.5f, 10, 2.8f)
    );
    public static readonly AtlasSprite Rank = Of(
        "Icon_Points_XP",
        Shapes.Stripe + Shapes.Stripe.Moved(0, 5.7f) + Shapes.Stripe.Moved(0, 11.4f)
    );
    /// <summary>
    /// Under cuts the front card, grown by its gap, out of the back one before adding it. The cards
    /// share one colour, so without that gap they would merge into a single blot. Each is turned
    /// before they are joined, as a later turn would move both.
    /// </summary>
    public static readonly AtlasSprite Cards = Of(
        "MET_Icon_Cards",
        Box(4, 4.5f, 11, 15, 1.5f).Turned(-14).Under(Box(9.5f, 4.5f, 11, 15, 1.5f).Turned(8))
    );
    public static readonly AtlasSprite Chest = Of(
        "Icon_Chest",
        (Box(2.5f, 4.5f, 19, 15.5f, 2) - Box(0, 10, 24, 1.3f, 0)).Under(Box(10.2f, 8.3f, 3.6f, 5.7f, 1))
    );
    public static readonly AtlasSprite SupplyDrop = Of(
        "Icon_SupplyDrop",
        (Disc(12, 11, 9.5f) & Box(0, 0, 24, 9, 0))
            + Line(1.1f, 3.7f, 9, 10, 17).Mirrored()
            + Line(1.1f, 12, 9, 12, 17)
            + Box(8.5f, 16.3f, 7, 6.2f, 1)
    );
    public static readonly AtlasSprite Store = Of(
        "Icon_Store",
        Polygon(5, 8.5f, 19, 8.5f, 20, 20.5f, 4, 20.5f).Grown(0.8f) + Arc(12, 7, 3.8f, -100, 100, 1.8f)
    );
    public static readonly AtlasSprite Upgrade = Of(
        "Icon_Upgrade",
        Polygon(12, 2.5f, 21, 12, 15.5f, 12, 15.5f, 17, 8.5f, 17, 8.5f, 12, 3, 12) + Box(8.5f, 18.7f, 7, 2.5f, 0)
    );

    // People and places
    public static readonly AtlasSprite Person = Of("Icon_Person", Shapes.Bust);
    /// <summary>
    /// Mirrored comes before Under so that the two smaller figures both lie behind the larger one
    /// and both get the gap around it.
    /// </summary>
    public static readonly AtlasSprite Cartel = Of(
        "Icon_Points_Clan",
        Shapes.Bust.Scaled(0.62f).Moved(-6, -0.5f).Mirrored().Under(Shapes.Bust.Scaled(0.8f).Moved(0, 1))
    );
    public static readonly AtlasSprite Chat = Of(
        "Icon_Chat",
        Box(2.5f, 3.5f, 19, 13.5f, 3) + Polygon(6, 15, 13, 15, 6, 21.5f)
    );
    public static readonly AtlasSprite Inbox = Of(
        "Icon_Inbox",
        Box(2, 5, 20, 14, 2) - Line(1.5f, 2, 6.5f, 12, 13.5f, 22, 6.5f)
    );
    public static readonly AtlasSprite Leaderboard = Of(
        "Icon_Leaderboard",
        Box(2, 11, 6, 10) + Box(9, 4, 6, 17) + Box(16, 14, 6, 7)
    );
    /// <summary>
    /// Where the two discs overlap lies a lens from 18.5 - 11 = 7.5 to 5.5 + 11 = 16.5. Its outline
    /// gives both curved meridians at once, with their tips about 8.9 above and below the middle,
    /// within the band of the ring.
    /// </summary>
    public static readonly AtlasSprite Globe = Of(
        "Icon_Globe",
        Ring(12, 12, 9.2f, 1.8f) + (Disc(18.5f, 12, 11) & Disc(5.5f, 12, 11)).Outline(1.5f) + Line(1.5f, 3, 12, 21, 12)
    );
    /// <summary>
    /// The upper corners of the triangle lie almost on the circle, about 7.27 from its centre
    /// against a radius of 7.3, and its sides leave the circle nearly along the tangent. Moving or
    /// resizing one without the other puts a kink in the outline.
    /// </summary>
    public static readonly AtlasSprite Place = Of(
        "Icon_Place",
        Disc(12, 9.3f, 7.3f) + Polygon(6, 13.4f, 18, 13.4f, 12, 22.5f) - Disc(12, 9.3f, 2.9f)
    );

    // Missions
    public static readonly AtlasSprite Target = Of("Icon_Target", Shapes.Sight);
    public static readonly AtlasSprite Boss = Of("Icon_Points_Boss", Shapes.Skull);
    public static readonly AtlasSprite Story = Of(
        "Icon_Story",
        Box(4.5f, 2, 15, 20, 1.5f)
            - Line(1.5f, 8, 7.5f, 16, 7.5f)
            - Line(1.5f, 8, 12, 16, 12)
            - Line(1.5f, 8, 16.5f, 13, 16.5f)
    );
    public static readonly AtlasSprite Path = Of(
        "Icon_Path",
        Line(2, 5, 19, 16, 19, 18.5f, 15.5f, 16, 12, 8, 12, 5.5f, 8.5f, 8, 5, 19, 5)
            + Disc(5, 19, 2.9f)
            + Disc(19, 5, 2.9f)
    );
    public static readonly AtlasSprite Challenge = Of(
        "Icon_Challenge",
        Line(2, 5, 3, 5, 21.5f) + Polygon(7, 3, 21, 3, 17.5f, 8, 21, 13, 7, 13)
    );
    /// <summary>
    /// Under cuts wheel arches of 2.5 + 0.9 = 3.4 and puts the wheels into them. The window is
    /// taken away after that, since the minus applies to the whole chain before it.
    /// </summary>
    public static readonly AtlasSprite Vehicle = Of(
        "Icon_Vehicle",
        Polygon(2, 16, 2, 12, 5, 11, 7.5f, 6.5f, 15, 6.5f, 18, 11, 22, 12, 22, 16)
            .Grown(0.6f)
            .Under(Disc(6.7f, 16.7f, 2.5f).Mirrored(), 0.9f) - Polygon(7, 11, 8.6f, 8, 14.2f, 8, 16.2f, 11)
    );
    public static readonly AtlasSprite Arena = Of(
        "Icon_Arena",
        Polygon(3, 7, 8, 12, 12, 4.5f, 16, 12, 21, 7, 19, 17, 5, 17).Grown(0.5f) + Box(4.7f, 18.7f, 14.6f, 2.3f)
    );
    public static readonly AtlasSprite Duel = Of(
        "Icon_Duel",
        Shapes.Round.Turned(40).Under(Shapes.Round.Turned(-40), 0.9f)
    );

    // In a mission
    public static readonly AtlasSprite Scope = Of(
        "Icon_Scope",
        Ring(12, 12, 9.3f, 1.8f) + Line(1.5f, 12, 3, 12, 9.3f).Around(4)
    );
    public static readonly AtlasSprite Bullet = Of("Icon_Bullet", Shapes.Round);
    /// <summary>
    /// The cartridge is lowered by 0.5 because the round arrow is centred at 12.5 and not at 12.
    /// </summary>
    public static readonly AtlasSprite Reload = Of(
        "Icon_Reload",
        Shapes.RoundArrow + Shapes.Round.Scaled(0.42f).Moved(0, 0.5f)
    );
    public static readonly AtlasSprite LeftClick = Of(
        "Icon_LeftClick",
        Shapes.Mouse(pressed: Box(0, 0, 11.2f, 9.8f, 0))
    );
    public static readonly AtlasSprite RightClick = Of(
        "Icon_RightClick",
        Shapes.Mouse(pressed: Box(12.8f, 0, 11.2f, 9.8f, 0))
    );
    public static readonly AtlasSprite SlowMotion = Of(
        "HUD_CPU_SlowMo",
        Box(5, 2, 14, 2.3f)
            + Box(5, 19.7f, 14, 2.3f)
            + Line(1.6f, 7.3f, 4, 7.3f, 7, 11.3f, 12, 7.3f, 17, 7.3f, 20).Mirrored()
            + Polygon(12, 14.5f, 16, 20, 8, 20)
            + Polygon(8, 7.5f, 16, 7.5f, 12, 12.5f)
    );
    /// <summary>
    /// The cartridge, turned to point right, is grown by 1.6 and cut from the plate alone, so the
    /// plate breaks open around it. Without the brackets the cut would remove the cartridge as
    /// well.
    /// </summary>
    public static readonly AtlasSprite ArmourPiercing = Of(
        "HUD_CPU_APBullet",
        Shapes.Round.Turned(90) + (Box(14, 1, 4, 22, 1) - Shapes.Round.Turned(90).Grown(1.6f))
    );
    public static readonly AtlasSprite Thermal = Of(
        "Icon_Thermal",
        Shapes.Heat + Shapes.Heat.Moved(-6, 0) + Shapes.Heat.Moved(6, 0)
    );
    public static readonly AtlasSprite Health = Of("Icon_Health", Box(9, 3, 6, 18, 1).Around(4));
    public static readonly AtlasSprite Armour = Of("MET_Buff_Armour", Shapes.Shield);
    public static readonly AtlasSprite Headshot = Of(
        "Icon_Headshot",
        Ring(12, 12, 9.3f, 1.5f) + Line(1.5f, 12, 1, 12, 4).Around(4) + Shapes.Skull.Scaled(0.55f)
    );
    /// <summary>
    /// The base corners of the triangle lie on the disc and its sides meet it nearly along the
    /// tangent, which makes a smooth drop. Disc and triangle must change together.
    /// </summary>
    public static readonly AtlasSprite Blood = Of(
        "Icon_Blood",
        Disc(12, 15, 6.7f) + Polygon(12, 2, 17.7f, 11.5f, 6.3f, 11.5f)
    );
    /// <summary>
    /// Two discs of radius 13, with centres 6 above and 6 below the middle, overlap in a lens from
    /// 5 to 19 in height and about 0.5 to 23.5 in width. Cutting a ring out of it leaves the pupil
    /// standing.
    /// </summary>
    public static readonly AtlasSprite Eye = Of(
        "Icon_Eye",
        (Disc(12, 18, 13) & Disc(12, 6, 13)) - Ring(12, 12, 3.7f, 1.9f)
    );
    public static readonly AtlasSprite Diamond = Of("Icon_Diamond", Box(5, 5, 14, 14, 1).Turned(45));
    public static readonly AtlasSprite Dot = Of("Icon_Dot", Disc(12, 12, 11));
    public static readonly AtlasSprite Circle = Of("Icon_Circle", Ring(12, 12, 10.5f, 1.8f));

    // Weapons, their parts, gear and perks
    public static readonly AtlasSprite Rifle = Of("MET_Icon_Weapon_rifle", Shapes.Rifle, wide: 2);
    public static readonly AtlasSprite Automatic = Of("MET_Icon_Weapon_automatic", Shapes.Automatic, wide: 2);
    public static readonly AtlasSprite Shotgun = Of("MET_Icon_Weapon_shotgun", Shapes.Shotgun, wide: 2);
    /// <summary>
    /// The pistol is drawn within one square, as the weapon part needs it, and spans about 2 to
    /// 22.5. Moved by 12 it sits in the middle of a double one.
    /// </summary>
    public static readonly AtlasSprite Pistol = Of("MET_Icon_Weapon_pistol", Shapes.Pistol.Moved(12, 0), wide: 2);
    public static readonly AtlasSprite Gear = Of(
        "Icon_Points_Gear",
        Polygon(6, 3, 9, 3, 12, 8, 15, 3, 18, 3, 18.3f, 9, 20.5f, 11.5f, 20.5f, 21, 3.5f, 21, 3.5f, 11.5f, 5.7f, 9)
            - Box(6, 14, 4.5f, 4).Mirrored()
    );
    /// <summary>
    /// The outer figure is a hexagon, by the same ratio as in Token: 11 * 0.866 = 9.53.
    /// </summary>
    public static readonly AtlasSprite Perk = Of(
        "Icon_Points_Perk",
        Figure.Star(12, 12, 11, 9.53f, 6) - Figure.Star(12, 12, 7.5f, 2.3f, 4)
    );

    /// <summary>In the order of the buffs on gear.</summary>
    public static readonly AtlasSprite[] GearBuffs =
    [
        Of("MET_Buff_Icon_1", Box(9, 3, 6, 18, 1).Around(4)),
        Of("MET_Buff_Icon_2", Shapes.RoundArrow),
        Cash with
        {
            Name = "MET_Buff_Icon_3",
        },
        Of("MET_Buff_Icon_4", Shapes.Round.Turned(45)),
    ];
    public static readonly AtlasSprite Change = Of(
        "MET_Arrow_L2R",
        Box(3, 10.3f, 11, 3.4f) + Polygon(13, 5, 21.5f, 12, 13, 19)
    );
    /// <summary>
    /// Each call to Part gives two sprites, which the spread puts side by side in one flat array,
    /// so the ten parts make twenty entries.
    /// </summary>
    public static readonly AtlasSprite[] WeaponParts =
    [
        .. Part("body", Shapes.Pistol),
        .. Part(
            "sights",
            Box(6, 8.5f, 11, 4.5f)
                + Polygon(1, 7.5f, 5, 7.5f, 7, 10.7f, 5, 14, 1, 14)
                + Polygon(23, 6.3f, 19, 6.3f, 15, 10.7f, 19, 15.2f, 23, 15.2f)
                + Box(10.3f, 5.7f, 3, 3)
                + Box(7.5f, 12, 2.2f, 5.5f)
                + Box(13.3f, 12, 2.2f, 5.5f)
        ),
        .. Part(
            "barrel",
            (Box(-1, 9.3f, 8, 5.4f) + Box(6, 10.5f, 19, 3) + Box(21, 8.3f, 1.8f, 3)).Turned(-35).Scaled(0.88f)
        ),
        .. Part(
            "muzzle",
            Box(1.5f, 10, 6, 4)
                + Box(6.5f, 7.3f, 16, 9.4f, 1.5f)
                - Line(1.6f, 11, 10, 11, 14)
                - Line(1.6f, 14.7f, 10, 14.7f, 14)
                - Line(1.6f, 18.4f, 10, 18.4f, 14)
        ),
        .. Part("grip", Box(4, 3, 17, 3.5f) + Polygon(10, 7.7f, 17.5f, 7.7f, 16, 11, 13.5f, 21, 6, 20).Grown(0.3f)),
        .. Part(
            "magsize",
            Polygon(6, 6, 14.5f, 6, 15.3f, 13, 19, 19, 11.3f, 22.5f, 7, 14.5f) + Box(6.7f, 2, 7, 2.7f, 1.2f)
        ),
        .. Part("ammo", Shapes.Round.Scaled(0.85f) + Shapes.Round.Scaled(0.85f).Moved(-7, 0).Mirrored()),
        .. Part("thermal", Shapes.Heat + Shapes.Heat.Moved(-6, 0) + Shapes.Heat.Moved(6, 0)),
        .. Part(
            "torch",
            Box(1.5f, 9.5f, 9, 5)
                + Polygon(10, 9.5f, 13, 7, 15.5f, 7, 15.5f, 17, 13, 17, 10, 14.5f)
                + Line(1.5f, 18.5f, 12, 22.5f, 12)
                + Line(1.5f, 18.3f, 8, 21.5f, 5.5f)
                + Line(1.5f, 18.3f, 16, 21.5f, 18.5f)
        ),
        .. Part("skin", Box(3, 3, 18, 18, 2.5f) - Line(2, 2, 14, 14, 2) - Line(2, 6, 23, 23, 6)),
    ];

    /// <summary>Icons that the game asks for by names of its own, or that it makes from an id.</summary>
    public static readonly AtlasSprite[] AskedForByName =
    [
        Cash.As("MET_commodityCash", Ink.Good),
        Gold.As("MET_commodityHard", Ink.Accent),
        Coin.As("MET_commodityGold", Ink.Accent),
        Gem.As("MET_commodityGem", Ink.Epic),
        Ticket.As("MET_commodityTicket", Ink.Mythical),
        Token.As("MET_commodityToken", Ink.Information),
        Energy.As("MET_commodityEnergy", Ink.Information),
        Energy.As("MET_commodityPvPEnergy", Ink.Bad),
        Energy.As("MET_commodityEventEnergy", Ink.Epic),
        Energy.As("MET_Stamina_Empty", Ink.Secondary with { A = 0.35f }),
        Trophy.As("MET_commodityTrophy", Ink.Accent),
        Rank.As("MET_commodityXP"),
        Rank.As("MET_commodityHero"),
        Arena.As("MET_commodityVIP", Ink.Accent),
        Cartel.As("MET_commodityClanPoints"),
        SlowMotion.As("MET_commoditySlowMo"),
        ArmourPiercing.As("MET_commodityArmorPierce"),
        Target.As("Icon_Points_Weapon"),
        Automatic.As("Icon_Points_Automatic"),
        Story.As("Icon_Points_Story"),
        Path.As("Icon_Points_Path"),
        Challenge.As("Icon_Points_Challenge"),
        Vehicle.As("Icon_Points_Vehicle"),
        Rifle.As("Icon_Points_Rifle"),
        Pistol.As("Icon_Points_Pistol"),
        Shotgun.As("Icon_Points_Shotgun"),
        Chest.As("BronzeChest", Ink.Secondary),
        Chest.As("SilverChest", Ink.Information),
        Chest.As("GoldChest", Ink.Accent),
        Dot.As("HUD_Notify", Ink.Bad),
        Dot.As("HUD_Notify_Green", Ink.Good),
        Of("MET_Icon_Weapon_rifle_Line", Shapes.Rifle.Outline(0.7f), wide: 2),
        Of("MET_Icon_Weapon_automatic_Line", Shapes.Automatic.Outline(0.7f), wide: 2),
        Of("MET_Icon_Weapon_shotgun_Line", Shapes.Shotgun.Outline(0.7f), wide: 2),
        Of("MET_Icon_Weapon_pistol_Line", Shapes.Pistol.Moved(12, 0).Outline(0.7f), wide: 2),
        League(0, Shapes.Shield - Shapes.Shield.Grown(-1.6f), Ink.Secondary),
        League(1, Shapes.Shield - Shapes.Stripe.Scaled(0.6f).Moved(0, 2.5f), Ink.Common),
        League(2, Shapes.Shield - (Shapes.Stripe + Shapes.Stripe.Moved(0, 6.5f)).Scaled(0.6f).Moved(0, 1), Ink.Rare),
        League(3, Shapes.Shield - Shapes.FiveStar.Scaled(0.55f).Moved(0, -1), Ink.Epic),
        League(4, Shapes.Shield - Shapes.Sight.Scaled(0.6f).Moved(0, -1), Ink.Legendary),
        League(5, Shapes.Shield - Shapes.Skull.Scaled(0.55f).Moved(0, -1), Ink.Mythical),
    ];

    /// <summary>
    /// Both names get the same figure, so the two sprites cannot drift apart in shape.
    /// </summary>
    static AtlasSprite[] Part(string type, Figure figure) =>
        [Of($"MET_Icon_WeaponPart_{type}", figure), Of($"XL_WeaponPart_{type}", figure)];

    /// <summary>
    /// The number goes into the name as it is, without padding, so 3 gives League_Shield_3. It must
    /// differ between calls for the names to stay distinct.
    /// </summary>
    static AtlasSprite League(int number, Figure figure, Colour ink) => Of($"League_Shield_{number}", figure, ink);

    /// <summary>Shapes that several icons use.</summary>
    static class Shapes
    {
        /// <summary>
        /// Points to the right; the arrows for the other directions are turns of it, so a change
        /// here reaches all four.
        /// </summary>
        public static readonly Figure Chevron = Line(3, 9, 4.5f, 16.5f, 12, 9, 19.5f);
        /// <summary>
        /// The arc ends at 365 and not at 5, because Arc steps evenly from the first angle to the
        /// second: 75 to 365 covers 290 degrees clockwise, while 75 to 5 would draw the short way
        /// back. It stops just past the top, where the arrowhead covers its end.
        /// </summary>
        public static readonly Figure RoundArrow =
            Arc(12, 12.5f, 8.3f, 75, 365, 2.3f) + Polygon(12, 0.3f, 17.7f, 4.4f, 12, 8.3f);
        public static readonly Figure LockBody = Box(4.5f, 10.5f, 15, 11, 2) - Line(2.4f, 12, 14.7f, 12, 17.3f);
        /// <summary>
        /// A rounded box drawn as an outline is a closed loop, so the clip at 12.5 drops its lower
        /// end, which would otherwise run across the keyhole. The legs that remain reach 2 into the
        /// lock body, which starts at 10.5.
        /// </summary>
        public static readonly Figure Shackle = Box(7.7f, 3.5f, 8.6f, 14, 4.3f).Outline(2.2f) & Box(0, 0, 24, 12.5f);
        /// <summary>
        /// A star with five points reaches its full radius upwards but only about 0.81 of it
        /// downwards. The centre is therefore at 12.9: with the growth of 0.8 the star spans about
        /// 1.8 to 22, which looks centred.
        /// </summary>
        public static readonly Figure FiveStar = Figure.Star(12, 12.9f, 10.3f, 4.6f).Grown(0.8f);
        public static readonly Figure Ingot = Polygon(9, 9.7f, 15, 9.7f, 16.6f, 15, 7.4f, 15).Grown(0.4f);
        public static readonly Figure Stripe = Polygon(12, 1.8f, 20, 7, 20, 10.7f, 12, 5.5f, 4, 10.7f, 4, 7);
        /// <summary>
        /// The box for the shoulders runs on to 29.3, far below the icon, and is clipped at 21.3.
        /// Only its upper corners are left round, and the bottom is flat.
        /// </summary>
        public static readonly Figure Bust =
            Disc(12, 7.3f, 4.5f) + (Box(3.5f, 13.3f, 17, 16, 6.5f) & Box(0, 0, 24, 21.3f));
        public static readonly Figure Sight =
            Ring(12, 12, 7.7f) + Line(2, 12, 1.7f, 12, 6.7f).Around(4) + Disc(12, 12, 2);
        /// <summary>
        /// The head and jaw are joined first, so that the eyes, nose and gaps between the teeth cut
        /// through both. The tooth gaps run to 23, past the jaw's end at 22, and so stay open at
        /// the bottom. When a shield has this figure cut out of it, these holes remain as shield.
        /// </summary>
        public static readonly Figure Skull =
            Disc(12, 10.7f, 8.7f)
            + Box(7.3f, 14, 9.4f, 8, 1.5f)
            - Disc(8.3f, 11.3f, 2.4f).Mirrored()
            - Polygon(12, 13.7f, 13.3f, 16.3f, 10.7f, 16.3f)
            - Box(9.9f, 19, 1.1f, 4, 0).Mirrored();
        /// <summary>
        /// The corners come in pairs whose x values add up to 24, such as 20 and 4, which keeps the
        /// shield symmetrical. Change both of a pair.
        /// </summary>
        public static readonly Figure Shield = Polygon(
                12,
                2.5f,
                20,
                5.3f,
                19.7f,
                12.5f,
                17,
                17.7f,
                12,
                21.7f,
                7,
                17.7f,
                4.3f,
                12.5f,
                4,
                5.3f
            )
            .Grown(0.7f);
        /// <summary>
        /// Three pieces with gaps of 1 between them. Scaled shrinks the gaps too: at 0.42 they are
        /// only 0.42 wide.
        /// </summary>
        public static readonly Figure Round =
            Polygon(12, 1, 13.4f, 3.7f, 14, 7.7f, 10, 7.7f, 10.6f, 3.7f)
            + Polygon(10, 8.7f, 14, 8.7f, 15, 11, 15, 20, 9, 20, 9, 11)
            + Box(8.7f, 21, 6.6f, 1.8f);
        /// <summary>
        /// The pieces meet end to end. The first arc ends near 12.6, 10.6, where the second has its
        /// upper end; the second has its lower end near 13.8, 17.5, where the line starts. Changing
        /// a radius or an angle pulls them apart.
        /// </summary>
        public static readonly Figure Heat =
            Arc(9, 7.7f, 5, 35, 125, 2).Moved(-0.5f, 0)
            + Arc(16.7f, 13.4f, 5, 215, 305, 2)
            + Line(2, 13.8f, 17.5f, 14, 20.5f);
        /// <summary>
        /// The barrel overlaps its neighbours by 1 at either end, which matters for the outlined
        /// copy. Halfway through the overlap a point lies 0.5 deep in both pieces, beyond the 0.35
        /// that an outline of 0.7 reaches inwards, so no seam is drawn across the barrel. Pieces
        /// that merely touched would show one.
        /// </summary>
        public static readonly Figure Rifle =
            Polygon(
                1,
                11.5f,
                10,
                11.5f,
                12,
                10.5f,
                33,
                10.5f,
                33,
                13,
                23,
                14,
                22.7f,
                16.7f,
                19,
                16.7f,
                19,
                14.3f,
                15,
                14.3f,
                13.3f,
                17.3f,
                10.5f,
                15,
                1,
                18
            )
            + Box(32, 10.6f, 13, 1.4f, 0)
            + Box(44, 10.1f, 3.3f, 2.4f)
            + Box(14, 6.7f, 12, 2)
            + Box(12.5f, 6.2f, 3, 3)
            + Box(24.5f, 5.8f, 4.3f, 3.8f)
            + Box(17, 8, 1.4f, 3)
            + Box(21.7f, 8, 1.4f, 3);
        public static readonly Figure Automatic =
            Polygon(
                3,
                8.5f,
                13,
                8.5f,
                13,
                7.5f,
                37,
                7.5f,
                37,
                11.7f,
                27.5f,
                12.3f,
                28,
                16,
                30,
                19.5f,
                26,
                21,
                23.7f,
                16.5f,
                23.3f,
                13,
                18.7f,
                13,
                16.7f,
                19,
                13.3f,
                18,
                14.7f,
                12,
                10,
                11.7f,
                3,
                15.3f
            )
            + Box(36, 8.7f, 9, 1.7f)
            + Polygon(37.5f, 9, 39.5f, 5, 40.5f, 5, 40.5f, 9)
            + Box(15, 5.3f, 8, 1.4f)
            + Box(15, 5.5f, 1.7f, 3)
            + Box(21.3f, 5.5f, 1.7f, 3);
        public static readonly Figure Shotgun =
            Polygon(2, 11.3f, 11, 10.7f, 14, 8.7f, 25, 8.7f, 25, 13, 16, 13.3f, 13.5f, 15.3f, 11, 14, 2, 18)
            + Box(24, 8.7f, 22, 1.8f)
            + Box(24, 11.3f, 19, 1.4f)
            + Box(28, 11, 9.5f, 3.2f, 1)
            + Ring(17.7f, 13.7f, 1.8f, 0.8f);
        /// <summary>
        /// Outline applies to the box alone and makes the trigger guard a loop; its upper edge runs
        /// into the frame, which ends at 10.7.
        /// </summary>
        public static readonly Figure Pistol =
            Polygon(2.5f, 5.5f, 22.5f, 5.5f, 22.5f, 9.7f, 19, 10.7f, 10, 10.7f, 8, 20, 2, 20, 4.3f, 10.3f, 2, 9.3f)
            + Box(8.5f, 9, 6, 5, 2).Outline(1.1f)
            + Box(20.3f, 4.5f, 1.3f, 2);

        /// <param name="pressed">Where the button lies that is marked.</param>
        public static Figure Mouse(Figure pressed)
        {
            // The body serves twice: its outline is the casing, and it clips the pressed area, so
            // callers can pass a plain box that reaches past the mouse. The clipped area extends
            // to the middle of the outline's stroke, leaving no gap between them. The brackets
            // around & are needed, as + binds tighter.
            var body = Box(4.5f, 1, 15, 22, 7.5f);
            return body.Outline(1.8f) + (body & pressed) + Line(1.6f, 5, 11.4f, 19, 11.4f);
        }
    }
}
