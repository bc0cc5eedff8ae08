namespace Vantle;

// Wire solids, white unless given a colour. The gizmo forms are the timed ones for one frame.
public static partial class DebugDraw
{
    public static void DrawPoint(Vector3 position, Color color = default, float scale = 1, float duration = 0)
    {
        foreach (var axis in (Vector3[])[Vector3.UnitY, Vector3.UnitX, Vector3.UnitZ])
            new Pen(OrWhite(color), duration).Ray(position - axis * scale / 2, axis * scale);
    }

    public static void DrawBounds(Bounds bounds, Color? color = null, float duration = 0) =>
        PenOf(color, duration).Box(bounds, Matrix4x4.Identity);
    public static void DrawLocalCube(Transform transform, Vector3 size, Color? color = null, Vector3 center = default,
        float duration = 0) =>
        PenOf(color, duration).Box(new(center, size), transform.World);
    public static void DrawLocalCube(Matrix4x4 space, Vector3 size, Color color = default, Vector3 center = default, float duration = 0) =>
        PenOf(OrWhite(color), duration).Box(new(center, size), space);
    public static void DrawCircle(Vector3 position, Vector3 up, Color color = default, float radius = 1, float duration = 0) =>
        PenOf(OrWhite(color), duration).Circle(position, up, radius);
    public static void DrawCircle(Vector3 position, Color color = default, float radius = 1, float duration = 0) =>
        DrawCircle(position, Vector3.UnitY, color, radius, duration);

    public static void DrawWireSphere(Vector3 position, Color? color = null, float radius = 1, float duration = 0)
    {
        foreach (var axis in (Vector3[])[Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ])
            PenOf(color, duration).Circle(position, axis, radius, segments: 36);
    }

    public static void DrawCylinder(Vector3 start, Vector3 end, Color? color = null, float radius = 1, float duration = 0)
    {
        var pen = PenOf(color, duration);
        foreach (var center in (Vector3[])[start, end, (start + end) / 2]) pen.Circle(center, end - start, radius);
        var sides = Pen.Sides(end - start, radius);
        foreach (var side in sides) pen.Line(start + side, end + side);
        foreach (var side in sides[..2])
        {
            pen.Line(start - side, start + side);
            pen.Line(end - side, end + side);
        }
    }

    public static void DrawCone(Vector3 position, Vector3 direction, Color? color = null, float angle = 45, float duration = 0)
    {
        var pen = PenOf(color, duration);
        var radius = angle >= 90 ? 0 : direction.Length() * MathHelper.TanDeg(angle);
        foreach (var side in Pen.Sides(direction, radius)) pen.Ray(position, direction + side);
        pen.Circle(position + direction, direction, radius);
        pen.Circle(position + direction / 2, direction, radius / 2);
    }

    public static void DrawCone(Vector3 position, Color? color = null, float angle = 45, float duration = 0) =>
        DrawCone(position, Vector3.UnitY, color, angle, duration);

    public static void DrawArrow(Vector3 position, Vector3 direction, Color? color = null, float duration = 0)
    {
        PenOf(color, duration).Ray(position, direction);
        DrawCone(position + direction, direction * -.333f, color, 15, duration);
    }

    public static void DrawCapsule(Vector3 start, Vector3 end, Color? color = null, float radius = 1, float duration = 0)
    {
        var pen = PenOf(color, duration);
        var axis = Near.Unit(end - start);
        var half = axis * MathF.Max(0, Vector3.Distance(start, end) / 2 - radius);
        var low = (start + end) / 2 - half;
        var high = (start + end) / 2 + half;
        pen.Circle(low, axis, radius);
        pen.Circle(high, axis, radius);
        foreach (var side in Pen.Sides(axis, radius))
        {
            pen.Line(low + side, high + side);
            pen.Arc(low, side, -axis * radius, 90, 25);
            pen.Arc(high, side, axis * radius, 90, 25);
        }
    }

    public static void DrawGizmosPoint(Vector3 position, Color color = default, float scale = 1) => DrawPoint(position, color, scale);
    public static void DrawGizmosBounds(Vector3 pRoot, Bounds bounds, Color? color = null) =>
        DrawBounds(bounds with { Center = pRoot + bounds.Center }, color);
    public static void DrawGizmosLocalCube(Transform transform, Vector3 size, Color? color = null, Vector3 center = default) =>
        DrawLocalCube(transform, size, color, center);
    public static void DrawGizmosLocalCube(Matrix4x4 space, Vector3 size, Color color = default, Vector3 center = default) =>
        DrawLocalCube(space, size, color, center);
    public static void DrawGizmosCircle(Vector3 position, Vector3 up, Color color = default, float radius = 1) =>
        DrawCircle(position, up == Vector3.Zero ? Vector3.UnitY : up, color, radius);
    public static void DrawGizmosCircle(Vector3 position, Color color = default, float radius = 1) => DrawCircle(position, color, radius);
    public static void DrawGizmosCylinder(Vector3 start, Vector3 end, Color? color = null, float radius = 1) =>
        DrawCylinder(start, end, color, radius);
    public static void DrawGizmosCone(Vector3 position, Vector3 direction, Color? color = null, float angle = 45) =>
        DrawCone(position, direction, color, angle);
    public static void DrawGizmosCone(Vector3 position, Color? color = null, float angle = 45) => DrawCone(position, color, angle);
    public static void DrawGizmosArrow(Vector3 position, Vector3 direction, Color? color = null) => DrawArrow(position, direction, color);
    public static void DrawGizmosCapsule(Vector3 start, Vector3 end, Color? color = null, float radius = 1) =>
        DrawCapsule(start, end, color, radius);

    private static Pen PenOf(Color? color, float duration) => new(color ?? Color.White, duration);
}
