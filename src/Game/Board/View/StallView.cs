namespace Runtime.Gameplay;

/// <summary>
/// Which part of the stall's picture the window shows above a banner, and how large. All heights are pixels of that picture, whose
/// middle column is 1080 wide; a common window shows it from 0 to 1920.
/// </summary>
public static class StallView
{
    public static readonly Vector2 Picture = new(1080, 1920);
    /// <summary>A window so many times as wide as high has room for head and boosters beside the stall, which gets their rows.</summary>
    private const float WideFrom = 1.2f;
    private const float WideTop = 72, WideFoot = 1740;
    /// <summary>The room that the dock takes at the foot of a common window.</summary>
    public const float DockHeight = 208;
    /// <summary>How far the ground is painted.</summary>
    private const float GroundEnd = 2130;

    public static bool IsWide => ScreenSafeArea.Free is var free && free.Width >= WideFrom * free.Height;

    /// <summary>Pixels of the window for one of the picture.</summary>
    public static float Scale => ScreenSafeArea.Free is var free && IsWide
        ? free.Height / (WideFoot - WideTop)
        : MathF.Min(free.Width / Picture.X, free.Height / Picture.Y);

    /// <summary>
    /// The height at the window's upper edge. The board gets all that a tall window has more, until the painted wall ends.
    /// </summary>
    public static float Top => IsWide ? WideTop : MathF.Min(0, GroundEnd + DockHeight - Shown);

    /// <summary>The height at the window's lower edge, or at the banner's upper one.</summary>
    public static float Foot => Top + Shown;

    /// <summary>The upper edge of the dock, on which the board ends. A wide window shows little more of the dock.</summary>
    public static float Floor => IsWide ? Picture.Y - DockHeight : Foot - DockHeight;

    private static float Shown => ScreenSafeArea.Free.Height / Scale;

    /// <summary>The world's height at a height of the picture.</summary>
    public static float HeightOf(float y) => (Picture.Y / 2 - y) / ArtScale.Stall.PixelsPerUnit;
}
