namespace Runtime.Extensions;

/// <summary>Directions in the plane, names for reports, and weighted picks.</summary>
public static class GameExtensions
{
    /// <summary>The angle between the x axis and "up", from which the direction helpers measure.</summary>
    public const float COORDINATE_AXES_OFFSET_DEGREES = 90;

    /// <summary>The unit vector of a direction after turning it counter-clockwise by so many degrees. Zero counts as up.</summary>
    public static Vector2 RotateByDeflectionAngle(this Vector2 direction, float deflectionAngle)
    {
        var fromUp = direction == Vector2.Zero ? 0 : float.RadiansToDegrees(MathF.Atan2(-direction.X, direction.Y));
        return ToDirection(fromUp + deflectionAngle);
    }

    /// <summary>The unit vector so many degrees counter-clockwise from up.</summary>
    public static Vector2 ToDirection(this float angle)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(angle + COORDINATE_AXES_OFFSET_DEGREES));
        return new(cos, sin);
    }

    /// <summary>Turns a vector about the y axis by the angle between the forward axis and a direction.</summary>
    public static Vector3 ChangeDirection(this Vector3 origin, Vector3 direction)
    {
        var length = direction.Length();
        var angle = length < 1e-15f ? 0 : MathF.Acos(Math.Clamp(direction.Z / length, -1, 1));
        return Vector3.Transform(origin, Quaternion.CreateFromAxisAngle(Vector3.UnitY, direction.X >= 0 ? angle : -angle));
    }

    /// <summary>The rotation about z that points the x axis along a direction, less an offset.</summary>
    public static Quaternion ToQuaternion(this Vector2 direction, float offsetDegree) =>
        Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(direction.Y, direction.X) - float.DegreesToRadians(offsetDegree));

    public static Quaternion ToQuaternion(this Vector3 direction, float offsetDegree) => direction.XY().ToQuaternion(offsetDegree);

    /// <summary>The text inside a rich-text colour tag.</summary>
    public static string ToColorString(this string text, Color color) => $"<color={color.ToHtmlStringRGBA()}>{text}</color>";

    public static string ToTrackingFormat(this string text) => text.ToSnakeCase();
    public static string ToTrackingFormat(this Enum value) => value.ToString().ToTrackingFormat();

    /// <summary>"rewardX2" becomes "Reward_X_2".</summary>
    public static string ToMediationPlacementFormat(this string text) =>
        string.IsNullOrEmpty(text) ? text : char.ToUpperInvariant(text[0]) + StringExtensions.WithUnderscores(text)[1..];

    public static string ToMediationPlacementFormat(this Enum value) => value.ToString().ToMediationPlacementFormat();
    public static string ToLowercaseFormat(this string text) => text.ToLowerInvariant();
    public static string ToLowercaseFormat(this Enum value) => value.ToString().ToLowerInvariant();
    public static string ToUppercaseFormat(this string text) => text.ToUpperInvariant();
    public static string ToUppercaseFormat(this Enum value) => value.ToString().ToUpperInvariant();

    /// <summary>A random index, as likely as its weight; −1 when no weight is above 0. Does not touch the shared random sequence.</summary>
    public static int ChooseRandomItem(this IReadOnlyList<float> weights)
    {
        var drawn = new RandomSource(Dice.NewSeed()).Value;
        var sum = weights.Sum();
        var total = 0f;
        for (var i = 0; i < weights.Count; i++)
        {
            total += weights[i] / sum;
            if (drawn < total) return i;
        }
        return -1;
    }

    /// <summary>The array itself if it has this length, else a copy that is cut off or filled up.</summary>
    public static T[] EnsureArrayLength<T>(this T[] array, int n, T fillValue) =>
        array.Length == n ? array : [.. array.Concat(Enumerable.Repeat(fillValue, n)).Take(n)];
}
