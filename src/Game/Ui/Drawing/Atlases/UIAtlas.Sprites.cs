public sealed partial class UIAtlas
{
    /// <summary>The properties of a sprite that both definitions share.</summary>
    public sealed class SpriteInfo
    {
        public string name = "";
        public bool mirrorHorizontally; // only the left half is stored
        public bool mirrorVertically; // only the upper half is stored

        // The edges that a frame doesn't stretch, as shares of the whole sprite.
        public float borderLeft;
        public float borderRight;
        public float borderTop;
        public float borderBottom;

        // The gap between a frame's edges and its content, as shares of the stored picture.
        public float innerMarginLeft;
        public float innerMarginRight;
        public float innerMarginTop;
        public float innerMarginBottom;

        public UIAtlasSprite.SpriteType spriteType;

        internal Vector2 Repeats => new(mirrorHorizontally ? 2 : 1, mirrorVertically ? 2 : 1);
    }

    /// <summary>Where a sprite lies in one texture, as shares of its sides from the upper left corner.</summary>
    public sealed class SpriteUVs
    {
        public float left;
        public float right = 1;
        public float top;
        public float bottom = 1;
        public int sourceWidth; // pixels
        public int sourceHeight;

        // The mesh of a tight sprite: positions in percent from the lower left corner, and v upwards.
        public Vector3[] vertices = [];
        public Vector2[] uvs = [];
        public int[] indices = [];

        public float width
        {
            get => right - left;
            set => right = left + value;
        }

        public float height
        {
            get => bottom - top;
            set => bottom = top + value;
        }
    }
}
