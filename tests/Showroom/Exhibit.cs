namespace Vaskel.Showroom;

/// <summary>
/// One thing that the engine draws, alone on a stage. A class that derives from this one is found by itself; its name,
/// in words, is the exhibit's.
/// </summary>
public abstract class Exhibit
{
    /// <summary>What the visitor turns around.</summary>
    public virtual Vector3 Centre => new(0, 1, 0);

    /// <summary>Metres from the centre to the visitor.</summary>
    public virtual float Distance => 6;

    /// <summary>Where the visitor stands at first: degrees up, and round from behind.</summary>
    public virtual (float Up, float Round) Angle => (15, 25);

    /// <summary>Degrees from the lower to the upper edge of the picture; few for a look through a scope.</summary>
    public virtual float FieldOfView => 50;

    /// <summary>Frames to run before the picture is complete.</summary>
    public virtual int Frames => 2;

    /// <summary>Lines in the log that tell of an error and belong to what is shown.</summary>
    public virtual int ExpectedErrors => 0;

    /// <summary>Puts what there is to see into the scene. There is a sun, and a camera that looks at the centre.</summary>
    public abstract void Build();

    /// <summary>Says what is wrong with the picture; nothing when it shows what it should.</summary>
    public abstract string? FindFault(Picture picture);
}
