namespace Vaskel;

/// <summary>Plays the tiles of a texture like the frames of a film.</summary>
public sealed class ParticleSheet : ParticleModule
{
    public int numTilesX = 1;
    public int numTilesY = 1;
    public ParticleSheetMode animation;
    public bool useRandomRow = true;
    public int rowIndex; // counted from the top, unless the row is random
    public MinMaxCurve frameOverTime = new(1, KeyframeCurve.Linear((0, 0), (1, 1))); // share of all tiles
    public MinMaxCurve startFrame = 0;
    public int cycleCount = 1; // within a particle's lifetime
    public float flipU; // share of the particles whose picture is mirrored
    public float flipV;
    public int uvChannelMask = 15; // stored only

    /// <summary>The part of the texture that a particle shows now.</summary>
    internal Rect TileOf(in Particle particle)
    {
        var (columns, rows) = (Math.Max(1, numTilesX), Math.Max(1, numTilesY));
        var tiles = animation == ParticleSheetMode.SingleRow ? columns : columns * rows;
        var share = frameOverTime.Evaluate(particle.Age * cycleCount % 1, particle.Share(ParticleTrait.Tile));
        var first = Math.Max(0, (int)startFrame.Evaluate(0, particle.Share(ParticleTrait.FirstTile)));
        var tile = (first % tiles + Math.Clamp((int)(share * tiles), 0, tiles - 1)) % tiles;
        var row =
            animation == ParticleSheetMode.WholeSheet ? tile / columns
            : useRandomRow ? (int)(particle.Share(ParticleTrait.Row) * 0.999f * rows)
            : rowIndex;
        var (width, height) = (1f / columns, 1f / rows);
        var (x, y) = (tile % columns * width, 1 - (row + 1) * height);
        if (particle.Share(ParticleTrait.FlipU) < flipU)
            (x, width) = (x + width, -width);
        if (particle.Share(ParticleTrait.FlipV) < flipV)
            (y, height) = (y + height, -height);
        return new Rect(x, y, width, height);
    }
}

public enum ParticleSheetMode
{
    WholeSheet = 0,
    SingleRow = 1,
}
