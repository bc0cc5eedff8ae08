namespace tovik_sdk.Scripts.ExtensionMethods;

/// <summary>Colour arithmetic that stays within 0 and 1, and hex texts.</summary>
public static class ColorExtensions
{
    public static Color Blend(this Color self, Color target, float ratio) => Color.Lerp(self, target, Unit(ratio));
    public static Color Clamp01(this Color self) => new(Unit(self.R), Unit(self.G), Unit(self.B), Unit(self.A));
    public static Color Add(this Color self, Color other) => (self + other).Clamp01();
    public static Color Subtract(this Color self, Color other) => (self + other * -1).Clamp01();
    public static Color Invert(this Color self) => new(1 - self.R, 1 - self.G, 1 - self.B, self.A);

    /// <summary>Throws for a text that is no hex colour.</summary>
    public static Color ToColor(this string hex) =>
        Color.TryParse(hex, out var color) ? color : throw new ArgumentException("Invalid hex color string: " + hex);

    /// <summary>Eight hex digits, RRGGBBAA.</summary>
    public static string ToHex(Color color) => color.ToHex(withAlpha: true).TrimStart('#');

    private static float Unit(float value) => Math.Clamp(value, 0, 1);
}

/// <summary>Short forms for any component.</summary>
public static class GenericsExtensions
{
    /// <summary>Null for a destroyed component, so that <c>?.</c> skips it.</summary>
    public static T? OrNull<T>(this T? obj) where T : Component => obj.IsAlive() ? obj : null;
    public static SceneObject? OrNull(this SceneObject? obj) => obj.IsAlive() ? obj : null;

    public static void SetActive<T>(this T obj, bool active) where T : Component => obj.Owner.SetActive(active);
}

/// <summary>A set of layers, one bit for each.</summary>
public readonly record struct LayerMask(int Value);

/// <summary>Tests on sets of layers.</summary>
public static class LayerMaskExtensions
{
    public static bool Overlaps(this LayerMask mask, int layerVal) => mask.Overlaps(new LayerMask(1 << layerVal));
    public static bool Overlaps(this LayerMask mask, LayerMask other) => (mask.Value & other.Value) != 0;
}

/// <summary>Operations on the direct children of an object. <c>Path</c> and <c>GetOrAdd</c> are members of the object itself.</summary>
public static class SceneObjectExtensions
{
    /// <summary>Calls the action on each child. Going forward, children that it adds are visited too.</summary>
    public static void PerformActionOnChildren(this SceneObject parent, Action<SceneObject> action, bool reverseOrder = false)
    {
        if (reverseOrder)
            for (var i = parent.Children.Count - 1; i >= 0; i--) action(parent.Children[i]);
        else
            for (var i = 0; i < parent.Children.Count; i++) action(parent.Children[i]);
    }

    /// <summary>Sets the layer of the direct children only.</summary>
    public static void SetLayerRecursively(this SceneObject go, int layer) => go.PerformActionOnChildren(child => child.Layer = layer);

    /// <summary>Puts the direct children on the lowest layer of the mask, or on layer 0 for an empty one.</summary>
    public static void SetLayerRecursively(this SceneObject go, LayerMask mask) =>
        go.SetLayerRecursively(int.TrailingZeroCount(mask.Value) % 32);
}

/// <summary>Wraps a text in rich-text tags. Labels draw all of them but rotation and space, which they show as text.</summary>
public static class StringExtensions
{
    public static string RichColor(this string text, string color) => $"<color={color}>{text}</color>";
    public static string RichSize(this string text, int size) => $"<size={size}>{text}</size>";
    public static string RichBold(this string text) => $"<b>{text}</b>";
    public static string RichItalic(this string text) => $"<i>{text}</i>";
    public static string RichUnderline(this string text) => $"<u>{text}</u>";
    public static string RichStrikethrough(this string text) => $"<s>{text}</s>";
    public static string RichFont(this string text, string font) => $"<font={font}>{text}</font>";
    public static string RichAlign(this string text, string align) => $"<align={align}>{text}</align>";
    public static string RichGradient(this string text, string color1, string color2) => $"<gradient={color1},{color2}>{text}</gradient>";
    public static string RichRotation(this string text, float angle) => $"<rotate={angle}>{text}</rotate>";
    public static string RichSpace(this string text, float space) => $"<space={space}>{text}</space>";
}

/// <summary>Operations on a transform and its direct children.</summary>
public static class TransformExtensions
{
    public static IEnumerable<Transform> Children(this Transform parent) => parent.Owner.Children.Select(static child => child.Transform);

    public static void PerformActionOnChildren(this Transform parent, Action<Transform> action, bool reverseOrder = false) =>
        parent.Owner.PerformActionOnChildren(child => action(child.Transform), reverseOrder);

    public static void EnableChildren(this Transform parent) => parent.Owner.PerformActionOnChildren(static child => child.SetActive(true));
    public static void DisableChildren(this Transform parent) =>
        parent.Owner.PerformActionOnChildren(static child => child.SetActive(false));

    /// <summary>Puts it at the world's origin, unrotated and unscaled.</summary>
    public static void Reset(this Transform transform)
    {
        transform.Position = Vector3.Zero;
        transform.Rotation = Quaternion.Identity;
        transform.LocalScale = Vector3.One;
    }

    /// <summary>True if the target, heights ignored, is near enough and inside a cone of so many degrees around the forward axis.</summary>
    public static bool InRangeOf(this Transform source, Transform target, float maxDistance, float maxAngle = 360)
    {
        var way = (target.Position - source.Position).With(y: 0);
        var forward = Vector3.Transform(Vector3.UnitZ, source.Rotation);
        var angle = Near.Equal(way, Vector3.Zero) ? 0 : float.RadiansToDegrees(Quendle.Math.AngleBetween(forward, way));
        return way.Length() <= maxDistance && angle <= maxAngle / 2;
    }

    public static T GetOrAdd<T>(this Transform transform) where T : Component, new() => transform.Owner.GetOrAdd<T>();
}

/// <summary>Single components, distances and random points in the plane.</summary>
public static class Vector2Extensions
{
    public static Vector2 With(this Vector2 v, float? x = null, float? y = null) => new(x ?? v.X, y ?? v.Y);
    public static Vector2 Add(this Vector2 v, float x = 0, float y = 0) => v + new Vector2(x, y);
    public static Vector2 Multiply(this Vector2 v, float mX = 1, float mY = 1) => v * new Vector2(mX, mY);

    /// <summary>True also at exactly the range.</summary>
    public static bool InRangeOf(this Vector2 v, Vector2 target, float range) => Vector2.DistanceSquared(v, target) <= range * range;

    /// <summary>A point of a ring, evenly spread over its area, from the shared random sequence.</summary>
    public static Vector2 RandomPointInAnnulus(this Vector2 origin, float minRadius, float maxRadius)
    {
        var (sin, cos) = MathF.SinCos(Dice.Value * MathF.Tau);
        var radius = MathF.Sqrt(Dice.Range(minRadius * minRadius, maxRadius * maxRadius));
        return origin + radius * new Vector2(cos, sin);
    }
}
