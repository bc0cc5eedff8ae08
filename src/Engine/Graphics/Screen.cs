namespace Engine;

/// <summary>The window's drawing area in pixels, origin bottom left.</summary>
public static class Screen
{
    public static int Width { get; internal set; } = 1080;
    public static int Height { get; internal set; } = 1920;
    public static Vector2 Size => new(Width, Height);
    /// <summary>On the desktop the whole window.</summary>
    public static Area SafeArea => new(0, 0, Width, Height);
    public static float DotsPerInch { get; internal set; } = 96;
    /// <summary>Raised between two frames after the size changed.</summary>
    public static event Action? Resized;

    internal static void Resize(int width, int height)
    {
        if ((width, height) == (Width, Height)) return;
        Width = width;
        Height = height;
        Canvas.FitAll();
        Resized?.Invoke();
    }

    internal static void Clear() => Resized = null;
}
