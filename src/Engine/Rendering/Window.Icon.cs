using System.Buffers.Binary;
using SDL;
using static SDL.SDL3;

namespace Vaskel;

public sealed unsafe partial class Window
{
    const int IconListHeader = 6;
    const int IconListEntry = 16;
    const int BitmapHeader = 40;

    /// <summary>Gives the window a face in its frame, the task bar and wherever else the desktop shows one.</summary>
    /// <param name="file">A Windows icon file with bitmaps of 32 bits; the system takes the size that it needs.</param>
    public void SetIcon(ReadOnlySpan<byte> file)
    {
        SDL_Surface* icon = null;
        for (var i = BinaryPrimitives.ReadInt16LittleEndian(file[4..]) - 1; i >= 0; i--)
        {
            var entry = file.Slice(IconListHeader + i * IconListEntry, IconListEntry);
            var bitmap = file[BinaryPrimitives.ReadInt32LittleEndian(entry[12..])..];
            var picture = ReadBitmap(bitmap, side: BinaryPrimitives.ReadInt32LittleEndian(bitmap[4..]));
            if (icon == null)
            {
                icon = picture;
                continue;
            }
            SDL_AddSurfaceAlternateImage(icon, picture);
            SDL_DestroySurface(picture); // the icon keeps it
        }
        SDL_SetWindowIcon(window, icon);
        SDL_DestroySurface(icon);
    }

    /// <summary>The rows of a bitmap begin at the bottom.</summary>
    static SDL_Surface* ReadBitmap(ReadOnlySpan<byte> bitmap, int side)
    {
        var surface = SDL_CreateSurface(side, side, SDL_PIXELFORMAT_BGRA32);
        var row = side * 4;
        for (var y = 0; y < side; y++)
            bitmap
                .Slice(BitmapHeader + (side - 1 - y) * row, row)
                .CopyTo(new Span<byte>((byte*)surface->pixels + y * surface->pitch, row));
        return surface;
    }
}
