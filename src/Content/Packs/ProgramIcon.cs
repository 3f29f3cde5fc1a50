using Vaskel.Content.Screens;
using static Vaskel.Content.Screens.Figure;

namespace Vaskel.Content;

/// <summary>The face of the program on the desktop: the mark that it also shows while it starts, bolder.</summary>
static class ProgramIcon
{
    // Drawn anew for each size, with all straight edges on whole pixels of the smallest.
    static readonly int[] sizes = [16, 24, 32, 48, 64, 128, 256];

    static readonly Figure plate = Box(0, 0, IconSide, IconSide, corner: 5);
    static readonly Figure mark = Ring(12, 12, 6.9f, 2.8f) + Box(10.5f, 1.5f, 3, 6.8f).Around(4);
    static readonly Figure target = Disc(12, 12, 1.9f);

    /// <summary>As a Windows icon file: a list of pictures, then each as a bitmap without its file header.</summary>
    public static byte[] Make()
    {
        const int listHeader = 6;
        const int listEntry = 16;
        const short icon = 1;
        var bitmaps = Array.ConvertAll(sizes, MakeBitmap);
        using var file = new MemoryStream();
        using var writer = new BinaryWriter(file);
        writer.Write((short)0);
        writer.Write(icon);
        writer.Write((short)sizes.Length);
        var start = listHeader + listEntry * sizes.Length;
        foreach (var (size, bitmap) in sizes.Zip(bitmaps))
        {
            writer.Write((byte)size); // 0 stands for 256
            writer.Write((byte)size);
            writer.Write((short)0); // no palette
            writer.Write((short)1); // plane
            writer.Write((short)32); // bits a pixel
            writer.Write(bitmap.Length);
            writer.Write(start);
            start += bitmap.Length;
        }
        foreach (var bitmap in bitmaps)
            writer.Write(bitmap);
        return file.ToArray();
    }

    static byte[] MakeBitmap(int size)
    {
        const int header = 40;
        using var bitmap = new MemoryStream();
        using var writer = new BinaryWriter(bitmap);
        writer.Write(header);
        writer.Write(size);
        writer.Write(2 * size); // with the mask, which older systems use in place of the transparency
        writer.Write((short)1);
        writer.Write((short)32);
        writer.Write(new byte[header - 16]);
        var pixel = IconSide / size;
        for (var y = size - 1; y >= 0; y--)
        {
            for (var x = 0; x < size; x++)
            {
                var at = new Vector2(x + 0.5f, y + 0.5f) * pixel;
                var colour = Blend.Linear(Ink.Ground, Ink.Accent, mark.Cover(at, pixel));
                colour = Blend.Linear(colour, Ink.Paper, target.Cover(at, pixel));
                writer.Write([Byte(colour.B), Byte(colour.G), Byte(colour.R), Byte(plate.Cover(at, pixel))]);
            }
        }
        writer.Write(new byte[(size + 31) / 32 * 4 * size]);
        return bitmap.ToArray();
    }

    static byte Byte(float share) => (byte)MathF.Round(share * byte.MaxValue);
}
