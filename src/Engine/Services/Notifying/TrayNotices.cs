/*
 * Shows each notice as a tray icon of its own with a balloon, and takes it back by removing that
 * icon. Windows recognises an icon by its window and number, so Show and Close both build their
 * data with Icon. The clicked callback isn't called here.
 */
using System.Runtime.InteropServices;

namespace Vaskel;

/// <summary>The notices of Windows. A program that isn't installed shows them on an icon next to the clock.</summary>
sealed unsafe partial class TrayNotices : DesktopNotices
{
    const int Add = 0;
    const int Remove = 2;
    /// <summary>
    /// Windows reads Picture, Tip and the notice's texts only if their bits are set in Parts.
    /// </summary>
    const int HasIconAndTipAndNotice = 0x2 | 0x4 | 0x10;
    const nint UsualIcon = 32512;

    public override void Show(Notice notice, Action clicked)
    {
        var icon = Icon(notice.Number);
        icon.Parts = HasIconAndTipAndNotice;
        icon.Picture = LoadIconW(0, UsualIcon);
        Write(notice.Title, icon.Tip, 128);
        Write(notice.Title, icon.Title, 64);
        Write(notice.Text, icon.Text, 256);
        if (Shell_NotifyIconW(Add, &icon) == 0)
            Log.Info("[NOTICES] The desktop shows none");
    }

    public override void Close(int number)
    {
        var icon = Icon(number);
        Shell_NotifyIconW(Remove, &icon);
    }

    /// <summary>
    /// Uses the first SDL window, or 0 if there is none. The array from SDL_GetWindows belongs to
    /// the caller and must be freed.
    /// </summary>
    static IconData Icon(int number)
    {
        int count;
        var windows = SDL.SDL3.SDL_GetWindows(&count);
        var window =
            count == 0
                ? 0
                : SDL.SDL3.SDL_GetPointerProperty(
                    SDL.SDL3.SDL_GetWindowProperties(windows[0]),
                    SDL.SDL3.SDL_PROP_WINDOW_WIN32_HWND_POINTER,
                    0
                );
        SDL.SDL3.SDL_free(windows);
        return new IconData
        {
            Size = sizeof(IconData),
            Window = window,
            Number = number,
        };
    }

    /// <summary>
    /// Cuts the text to room - 1 characters, so the zeroed buffer keeps its closing zero: a title
    /// of 70 fills 63 places of Title. The room must match the buffer's declared length.
    /// </summary>
    static void Write(string text, char* place, int room) =>
        text.AsSpan(0, Math.Min(text.Length, room - 1)).CopyTo(new Span<char>(place, room));

    [LibraryImport("shell32")]
    private static partial int Shell_NotifyIconW(int action, IconData* icon);

    [LibraryImport("user32")]
    private static partial nint LoadIconW(nint program, nint name);

    /// <summary>
    /// Windows reads this memory directly, so the order, types and array lengths must stay those of
    /// its NOTIFYICONDATAW.
    /// </summary>
    [StructLayout(LayoutKind.Sequential)]
    struct IconData
    {
        public int Size;
        public nint Window;
        public int Number;
        public int Parts;
        public int Message;
        public nint Picture;
        public fixed char Tip[128];
        public int State;
        public int StateMask;
        public fixed char Text[256];
        public int Version;
        public fixed char Title[64];
        public int TitleFlags;
        public Guid Id;
        public nint LargePicture;
    }
}
