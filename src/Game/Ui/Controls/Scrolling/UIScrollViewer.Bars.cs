public sealed partial class UIScrollViewer
{
    // UNFINISHED: bars and page dots are not drawn yet, and take no room.
    Size BarThickness => Size.Zero;
}
