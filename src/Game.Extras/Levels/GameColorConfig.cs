/*
 * Holds a fixed palette of colours, each a pair of ground and piece, in one shared instance whose
 * fields can still be written, so a change reaches every later reader.
 */
namespace Runtime.Config;

/// <summary>The designers' palette.</summary>
public sealed class GameColorConfig
{
    /// <summary>
    /// Built without Both because its two parts differ: blue is about .165 on the panel but .5 on
    /// the screw.
    /// </summary>
    public ColorData lightGreen = new() { panel = new(.16509433f, 1, .16509433f), screw = new(.16509433f, 1, .5f) };
    public ColorData blue = Both(.5f, .5f, 1), yellow = Both(1, 1, .5f), cyan = Both(.5f, 1, 1), lilac = Both(1, .5f, 1);
    public ColorData red = Both(1, .5f, .5f), pink = Both(1, .2f, 1), purple = Both(.5f, .2f, 1), orange = Both(1, .8f, .6f);

    public static GameColorConfig Instance { get; } = new();

    private static ColorData Both(float r, float g, float b) => new() { panel = new(r, g, b), screw = new(r, g, b) };
}

/// <summary>One colour, as a ground and as a piece on it.</summary>
public struct ColorData
{
    public Color panel, screw;
}
