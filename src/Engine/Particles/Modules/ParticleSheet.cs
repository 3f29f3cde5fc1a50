namespace Vaskel;

/// <summary>Plays the tiles of a texture like the pictures of a film.</summary>
public sealed class ParticleSheet : ParticleModule
{
    public int numTilesX = 1;
    public int numTilesY = 1;
    public ParticleSheetMode animation;
    public bool useRandomRow = true;
    public int rowIndex; // from the top, without a random row
    public MinMaxCurve frameOverTime = new(1, KeyframeCurve.Linear((0, 0), (1, 1))); // share of all tiles
    public MinMaxCurve startFrame = 0;
    public int cycleCount = 1; // within a particle's lifetime
    public float flipU; // share of the particles whose picture is mirrored
    public float flipV;
    public int uvChannelMask = 15;
}

public enum ParticleSheetMode
{
    WholeSheet = 0,
    SingleRow = 1,
}
