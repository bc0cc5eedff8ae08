namespace Quendle;

public static partial class Math
{
    /// <summary>What happens to a value outside its range. <c>Oblivion</c> leaves it as it is.</summary>
    public enum WrapMode { Oblivion, Clamp, Loop, PingPong }

    /// <summary>Loops a value into [0, length].</summary>
    public static float Repeat(float value, float length) => Clamp(value - Floor(value / length) * length, 0, length);

    /// <summary>Runs from 0 up to the length and back as t grows.</summary>
    public static float PingPong(float t, float length) => length == 0 ? 0 : length - Abs(Repeat(t, 2 * length) - length);

    /// <summary>Loops a number into [0, max).</summary>
    public static T Wrap<T>(T value, T max) where T : INumber<T>
    {
        var rest = value % max;
        return rest < T.Zero ? rest + max : rest;
    }

    /// <summary>Loops a number into [min, max); min when the range is empty.</summary>
    public static T Wrap<T>(T value, T max, T min) where T : INumber<T> => max == min ? min : Wrap(value - min, max - min) + min;

    /// <summary>An index into <paramref name="max"/> elements.</summary>
    public static int WrapIndex(WrapMode mode, int value, int max) => mode switch
    {
        WrapMode.Clamp => Clamp(value, 0, max - 1),
        WrapMode.Loop => Wrap(value, max),
        WrapMode.PingPong => (int)PingPong(value, max - 1),
        _ => value,
    };

    /// <summary>Brings a whole number into its range. Clamping and ping-pong include <paramref name="max"/>.</summary>
    public static float Wrap(WrapMode mode, int value, int max, int min = 0) => mode switch
    {
        WrapMode.Clamp => Clamp(value, min, max),
        WrapMode.Loop => Wrap(value, max, min),
        WrapMode.PingPong => min + (int)PingPong(value - min, max - min),
        _ => value,
    };

    /// <summary>Brings a number into its range. Clamping and ping-pong end at <paramref name="max"/> − 1.</summary>
    public static float Wrap(WrapMode mode, float value, float max, float min = 0) => mode switch
    {
        WrapMode.Clamp => Clamp(value, min, max - 1),
        WrapMode.Loop => Wrap(value, max, min),
        WrapMode.PingPong => min + (int)PingPong(value - min, max - min - 1),
        _ => value,
    };
}
