namespace Runtime.Gameplay;

/// <summary>
/// The look of travelling: it carries a grill on turning wheels, and keeps it on whole pixels, where pictures are sharp and
/// cheap to draw. Where a line is too short to end out of sight, the grill shrinks away at one end and grows at the other.
/// </summary>
public sealed class Carriage : Component
{
    /// <summary>Degrees between two pictures of a turning wheel.</summary>
    private const int WheelStep = 6;
    /// <summary>Where the wheels touch the rail, and their size on a grill that travels up or down. In pixels, like all here.</summary>
    private const float WheelFoot = 249, UprightSize = 40;
    /// <summary>The stretch at each end of a line over which the grill shrinks.</summary>
    private const float Fade = .9f;
    /// <summary>Not zero: items keep their world placement when they change rows.</summary>
    private const float LeastScale = .05f;

    public required SpriteRenderer[] Wheels { get; init; }
    public required float Width { get; init; }
    public required float WheelSize { get; init; }
    /// <summary>From the grill's sides to the middle of a wheel. The plates stand between them.</summary>
    public required float WheelInset { get; init; }
    /// <summary>Whether the grill is hardly to be seen at an end of its line.</summary>
    public bool IsSmall => Transform.LocalScale.X < .5f;

    /// <summary>Puts a grill on wheels; the carriage's object holds it.</summary>
    internal static Carriage Build(GrillKit kit, float width, float wheelSize, float wheelInset)
    {
        var carriage = new Carriage { Wheels = [Wheel(), Wheel()], Width = width, WheelSize = wheelSize, WheelInset = wheelInset };
        _ = new SceneObject("Carriage") { carriage, kit.Glow, kit.Root };
        return carriage;

        SpriteRenderer Wheel() => kit.Root.Add(new SceneObject("Wheel")).Add(GrillKit.Draw("mech-wheel", GrillKit.SignOrder, wheelSize));
    }

    /// <summary>The wheels run under a grill that travels sideways, and at the left of one that travels up or down.</summary>
    public void Mount(CellMoveType moveType)
    {
        Transform.SetLocal(Vector3.Zero, Quaternion.Identity, Vector3.One);
        var field = new Vector2(Width, GrillKit.Wide.Y);
        var isUpright = moveType is CellMoveType.Up or CellMoveType.Down;
        for (var i = 0; i < Wheels.Length; i++)
        {
            Wheels[i].Transform.LocalScale = new(isUpright ? UprightSize / WheelSize : 1);
            Wheels[i].Transform.LocalPosition = isUpright
                ? ArtScale.Grill.Point(field, 4, i == 0 ? 40 : 196)
                : ArtScale.Grill.Point(field, i == 0 ? WheelInset : Width - WheelInset, WheelFoot - WheelSize / 2);
        }
    }

    /// <summary>The shelf has moved to this place of its line.</summary>
    public void Follow(float place, float toNearestEnd)
    {
        var radius = WheelSize / 2 / ArtScale.Grill.PixelsPerUnit;
        var steps = (int)MathF.Round(-float.RadiansToDegrees(place / radius) / WheelStep);
        foreach (var wheel in Wheels) wheel.Turn = steps * WheelStep;
        Transform.LocalScale = new(Math.Clamp(toNearestEnd / Fade, LeastScale, 1));
        if (Camera.Main is { } camera) Transform.Position = camera.OnPixel(Transform.Parent!.Position);
    }
}
