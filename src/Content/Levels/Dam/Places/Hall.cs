using Vaskel.Content.Scenarios;

namespace Vaskel.Content;

/// <summary>The places in the turbine hall. A person who faces 180 degrees faces the control desk.</summary>
public static class Hall
{
    public static readonly Place Desk = At(0, 0, facing: 0);

    /// <summary>At the end of the passage that leads to the door behind the desk.</summary>
    public static readonly Place Passage = At(0, -10.6f, facing: 0);

    /// <summary>Behind the switch cabinets: the near ones on the left and right, then the far ones.</summary>
    public static readonly Place[] Cabinets = [At(-6.2f, 8), At(5, 10.5f), At(-2.4f, 19), At(2.2f, 23)];

    /// <summary>Behind the crates, from near to far.</summary>
    public static readonly Place[] Crates = [At(-1.6f, 11), At(1.5f, 15), At(-0.6f, 29)];

    /// <summary>Hidden by the generators, from near to far: left, right, left, right.</summary>
    public static readonly Place[] BehindGenerators = [At(-7, 17), At(7, 21), At(-6.5f, 27.5f), At(6.5f, 31.5f)];

    public static readonly Place GalleryLeft = OnGallery(-2.5f);
    public static readonly Place GalleryRight = OnGallery(2.5f);

    // The ways in and out.
    public static readonly Place FarDoor = At(0, 35);
    public static readonly Place LeftOfDesk = At(-4, -4);
    public static readonly Place RightOfDesk = At(4, -4);

    public static Place At(float x, float z, float facing = 180) => new(new(x, 0, z), facing);

    static Place OnGallery(float x) => new(new(x, TurbineHall.GalleryHeight, 34), 180);
}
