namespace Engine;

/// <summary>An orthographic view on the world.</summary>
public sealed class Camera : Component
{
    /// <summary>The first active camera, or null.</summary>
    public static Camera? Main => s_all.Find(static c => c.IsActiveAndEnabled);
    private static readonly List<Camera> s_all = [];

    /// <summary>Half the visible height in world units.</summary>
    public float OrthographicSize { get; set; } = 10;
    public Color Background { get; set; } = Night;
    /// <summary>The background colour where no camera sets another.</summary>
    public static readonly Color Night = "#1B1450";
    public float NearClip { get; set; } = .3f;
    public float Aspect => Screen.Width / (float)Math.Max(1, Screen.Height);

    protected internal override void OnEnabled() => s_all.Add(this);
    protected internal override void OnDisabled() => s_all.Remove(this);

    /// <summary>The visible part of the world.</summary>
    public Area View
    {
        get
        {
            var half = new Vector2(OrthographicSize * Aspect, OrthographicSize);
            return Area.FromCorners(Transform.Position.XY() - half, Transform.Position.XY() + half);
        }
    }

    /// <summary>World to 0…1 across the screen; z is the distance before the camera.</summary>
    public Vector3 WorldToViewport(Vector3 world)
    {
        var view = View;
        return new((world.X - view.X) / view.Width, (world.Y - view.Y) / view.Height, world.Z - Transform.Position.Z);
    }

    public Vector3 WorldToScreen(Vector3 world) => WorldToViewport(world) * new Vector3(Screen.Width, Screen.Height, 1);

    /// <summary>
    /// The nearest point that lies on a whole pixel. What moves from one such point to the next is sharp and cheap to draw.
    /// </summary>
    public Vector3 OnPixel(Vector3 world) => ScreenToWorld(Vector2.Round(WorldToScreen(world).XY())).WithZ(world.Z);

    /// <summary>A point at 0…1 across the screen, at a distance before the camera.</summary>
    public Vector3 ViewportToWorld(Vector3 point)
    {
        var view = View;
        return new(view.X + point.X * view.Width, view.Y + point.Y * view.Height, Transform.Position.Z + point.Z);
    }

    public Vector3 ScreenToWorld(Vector3 point) => ViewportToWorld(point / new Vector3(Screen.Width, Screen.Height, 1));
    public Vector2 ScreenToWorld(Vector2 point) => ScreenToWorld(point.WithZ()).XY();
}
