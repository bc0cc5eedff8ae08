/*
 * Checks the math library, the easing functions and the point scatter by worked values and by
 * properties that must hold. The table feeds one theory that compares single numbers; damping and
 * scattering are tested over many steps or points. The scatter test alone creates an app.
 */
using Runtime.Tool.Easing;
using Runtime.Utilities;
using static Quendle.Math;

namespace ToolkitTests;

public sealed class MathTests
{
    /// <summary>
    /// The values are computed while the table is built, so an exception in one entry fails the
    /// whole theory. Some traced: 12.5 / 5 is 2.5, a tie that goes to 2, hence 10. Wrapping 12 into
    /// 5 to 10 leaves 2 above the minimum, hence 7. From -.1 to .3, zero lies .1 / .4 = .25 along.
    /// Ping-pong over four runs 0 1 2 3 2 1, so index 5 gives 1.
    /// </summary>
    public static TheoryData<string, float, float> WorkedValues => new()
    {
        { "ties go to even", Round(2.5f), 2 },
        { "snapping", Round(12.5f, 5), 10 },
        { "half a turn is negative", NormalizeAngle(540, useRadians: false), -180 },
        { "degrees by default", ClampIn360(-90), 270 },
        { "the short way round", DeltaAngle(.1f, TWO_PI - .1f), -.2f },
        { "halfway the short way", LerpAngle(.1f, TWO_PI - .1f, .5f), 0 },
        { "a share across zero", InverseLerpAngle(TWO_PI - .1f, .3f, 0), .25f },
        { "a zero vector", AngleBetween(Vector2.Zero, Vector2.UnitX), PI_2 },
        { "a negative float", Wrap(-1.5f, 4), 2.5f },
        { "a range with a minimum", Wrap(12, 10, 5), 7 },
        { "ints include max", Wrap(WrapMode.Clamp, 10, 10), 10 },
        { "floats exclude it", Wrap(WrapMode.Clamp, 10f, 10), 9 },
        { "ping-pong on the way back", WrapIndex(WrapMode.PingPong, 5, 4), 1 },
        { "ping-pong over one element", WrapIndex(WrapMode.PingPong, 5, 1), 0 },
        { "NaN wins the minimum", Min([3, float.NaN, 1]), float.NaN },
        { "NaN loses the maximum", Max([float.NaN, 2, float.NaN, 5]), 5 },
        { "gamma keeps the sign", Gamma(-.5f, 1, 2), -.25f },
        { "expo does not start at 0", Easing.EaseInExpo(0, 1024, 0), 1 },
        { "bounce in and out meets in the middle", Easing.EaseInOutBounce(10, 20, .5f), 15 },
        { "elastic follows the engine's curve", Easing.EaseOutElastic(0, 1, .2f), Eases.Apply(Ease.OutElastic, .2f) },
        { "but is not clamped", Easing.EaseInElastic(0, 1, 1.3f), 8 },
        { "elastic in and out too", Easing.EaseInOutElastic(10, 20, .5f), 15 },
    };

    /// <summary>
    /// Equals comes first because NaN equals NaN there, while the difference of two NaNs passes no
    /// comparison.
    /// </summary>
    [Theory, MemberData(nameof(WorkedValues))]
    public void WorkedValuesComeOut(string what, float actual, float expected) =>
        Assert.True(actual.Equals(expected) || MathF.Abs(actual - expected) < 1e-4f, $"{what}: {actual}");

    [Fact]
    public void ADampedFollowerArrivesWithoutPassingItsTarget()
    {
        var value = 0f;
        // At this speed the value would pass 10 within two undamped frames. The velocity goes back
        // in by reference at each step, and the end is compared exactly, so the follower has to
        // settle on its target.
        var velocity = 500f;
        for (var i = 0; i < 100; i++)
        {
            value = SmoothDamp(value, 10, ref velocity, .2f, Infinity, 1 / 60f);
            Assert.InRange(value, 0, 10);
        }
        Assert.Equal((10, 0), (value, velocity));
    }

    [Fact]
    public void ScatteredPointsKeepTheirDistanceAndFillTheRegion()
    {
        using var app = new HeadlessApp();
        var points = MathUtility.GetPointsInRegion(1, new(10, 10));
        Assert.InRange(points.Count, 50, 120);
        // A point finds itself at distance 0, so exactly one match means no neighbour is too
        // close. The .999 leaves room for rounding.
        Assert.All(points, point => Assert.Single(points, other => Vector2.Distance(point, other) < .999f));
        Assert.All(points, static point => Assert.True(point is { X: >= 0 and < 10, Y: >= 0 and < 10 }));
    }
}
