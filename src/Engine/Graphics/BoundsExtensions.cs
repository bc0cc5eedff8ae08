/*
 * Sends a local rectangle's four corners through the world matrix and boxes their extremes, so a
 * turned rectangle gets a wider box.
 */
namespace Engine;

public static class BoundsExtensions
{
    /// <summary>The upright box around a local rectangle, in world units.</summary>
    public static Area WorldBounds(this Transform transform, Area local)
    {
        var world = transform.World;
        Vector2 min = new(float.MaxValue), max = new(float.MinValue);
        // Odd i takes the far x, i from 2 the far y: 2 gives (X, Y + Height).
        for (var i = 0; i < 4; i++)
        {
            var corner = Vector3.Transform(new Vector3(i % 2 == 0
                ? local.X
                : local.X + local.Width, i < 2 ? local.Y : local.Y + local.Height, 0), world).XY();
            min = Vector2.Min(min, corner);
            max = Vector2.Max(max, corner);
        }
        return Area.FromCorners(min, max);
    }
}
