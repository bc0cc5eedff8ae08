namespace Runtime;

/// <summary>The board's scale in a window that is so many times as high as wide.</summary>
public readonly record struct ScaleBreakpoint(float AspectRatio, float Scale);
