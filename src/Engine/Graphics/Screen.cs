namespace Engine;

/// <summary>The window's drawing area in pixels, origin bottom left.</summary>
public static class Screen
{
    private static Insets s_unsafe;

    public static int Width { get; internal set; } = 1080;
    public static int Height { get; internal set; } = 1920;
    public static Vector2 Size => new(Width, Height);
    /// <summary>On the desktop the whole window; tests and stages may give it margins.</summary>
    public static Area SafeArea => new(s_unsafe.Left, s_unsafe.Bottom, Width - s_unsafe.Horizontal, Height - s_unsafe.Vertical);
    public static float DotsPerInch { get; internal set; } = 96;
    /// <summary>Raised between two frames after the size changed.</summary>
    public static event Action? Resized;

    internal static void Resize(int width, int height)
    {
        if ((width, height) == (Width, Height)) return;
        Width = width;
        Height = height;
        Canvas.FitAll();
        Resized.InvokeEach(nameof(Resized));
    }

    internal static void SetUnsafeMargins(Insets pixels)
    {
        s_unsafe = pixels;
        Resized.InvokeEach(nameof(Resized));
    }

    internal static void Clear()
    {
        Resized = null;
        s_unsafe = default;
    }
}
