using SkiaSharp;

namespace Vantle;

/// <summary>
/// Lines for developers. Timed lines stay for their duration; gizmos last one frame, so draw them in every frame.
/// Lines, polygons and the field of view obey <see cref="Enabled"/>; grids, paths and solids always draw.
/// </summary>
public static class DebugDraw
{
    private const string Key = "EnabledDebugDraw";
    private static readonly PerRun<Color> s_gizmoColor = new(() => Color.White);
    private static readonly PerRun<Action?> s_onEnabled = new();

    public static Action? OnEnabled { get => s_onEnabled.Value; set => s_onEnabled.Value = value; }

    public static bool Enabled
    {
        get => Preferences.GetInt(Key) == 1;
        set
        {
            if (value == Enabled) return;
            Preferences.Set(Key, value);
            OnEnabled?.Invoke();
        }
    }

    /// <summary>The colour of gizmos that are given none.</summary>
    public static Color GizmoColor { get => s_gizmoColor.Value; set => s_gizmoColor.Value = value; }

    public static void DrawLine(Vector3 start, Vector3 end, Color color, float duration = .5f)
    {
        if (Enabled) new Pen(color, duration).Line(start, end);
    }

    public static void DrawLines(Vector3[] points, Color color, float duration = .5f)
    {
        if (Enabled) new Pen(color, duration).Path(points, close: true);
    }

    public static void DrawColoredRectangle(Vector3 center, float width, float height, Color color, float time = .5f) =>
        DrawLines(Corners(new(center.X - width / 2, center.Y - height / 2, width, height)), color, time);

    public static void DrawLinesGizmos(IReadOnlyList<Vector3> points, Color color, bool close = true)
    {
        if (Enabled) new Pen(color).Path(points, close);
    }

    public static void DrawLinesGizmos(Transform[] points, Color color) => DrawLinesGizmos([.. points.Select(p => p.Position)], color);
    public static void DrawLinesGizmos(Color color, params Vector3[] points) => DrawLinesGizmos(points, color);
    public static void DrawLinesGizmos(Color color, params Vector2[] points) => DrawLinesGizmos([.. points.Select(p => p.WithZ())], color);

    public static void DrawRectangleGizmos(Area pRect, Color color = default)
    {
        if (Enabled && color != default) GizmoColor = color;
        DrawLinesGizmos(Corners(pRect), GizmoColor);
    }

    public static void DrawRectangleGizmos(Vector2 pCenter, Vector2 pSize, Color color = default) =>
        DrawRectangleGizmos(Area.FromCorners(pCenter - pSize / 2, pCenter + pSize / 2), color);

    public static void DrawPathGizmos(IReadOnlyList<Vector3> pPath, Color? colour = null, bool pLoop = false)
    {
        GizmoColor = colour ?? GizmoColor;
        var closed = pLoop && pPath.Count > 2;
        Gizmo.Path(pPath, closed);
        foreach (var point in pPath.SkipLast(closed ? 0 : 1)) Gizmo.Cube(point, new(.1f));
    }

    /// <summary>A fan of rays five degrees apart, about the vertical axis.</summary>
    public static void DrawFOV(FOVInfo pFovInfo)
    {
        var steps = float.IsFinite(pFovInfo.viewAngle) ? (int)pFovInfo.viewAngle / 5 : -1;
        if (!Enabled) return;
        if (pFovInfo.usingGizmos) GizmoColor = pFovInfo.color;
        var pen = new Pen(pFovInfo.color, pFovInfo.usingGizmos ? 0 : pFovInfo.duration);
        var apex = pFovInfo.root.Position;
        var obstacles = Scenes.FindAll<BoxCollider>().FindAll(box => (pFovInfo.obstacleLayer >> box.Owner.Layer & 1) != 0);
        for (var i = 0; i <= steps; i++)
        {
            var offset = steps == 0 ? 0 : pFovInfo.viewAngle * ((float)i / steps - .5f);
            var direction = MathHelper.DirOfYAngle(pFovInfo.root.Euler.Y + pFovInfo.directionAngle + offset);
            pen.Line(apex, apex + direction * obstacles.Select(box => DistanceTo(box, apex, direction)).Append(pFovInfo.range).Min());
        }
    }

    public static string MethodsOfObject(object obj, bool includeInfo = false) => MethodsOfType(obj.GetType(), includeInfo);
    public static string MethodsOfType(Type type, bool includeInfo = false) =>
        string.Concat(type.GetMethods().Select(method => (includeInfo ? method.ToString() : method.Name) + "\n"));

    private static Pen Gizmo => new(GizmoColor);
    private static Color OrWhite(Color color) => color == default ? Color.White : color;
    private static Vector3[] Corners(Area r) => [new(r.X, r.Max.Y, 0), r.Min.WithZ(), new(r.Max.X, r.Y, 0), r.Max.WithZ()];

    // A collider is flat: the ray meets it where it crosses the collider's z.
    private static float DistanceTo(BoxCollider box, Vector3 from, Vector3 direction)
    {
        var distance = (box.Transform.Position.Z - from.Z) / direction.Z;
        return distance > 0 && float.IsFinite(distance) && box.Contains((from + direction * distance).XY()) ? distance : float.MaxValue;
    }

    // Square and isometric grids.

    public static void DrawGridLines(Vector3 rootPos, int width, int length, float pTileSize, Color pColor = default, float pDuration = .1f)
    {
        var pen = new Pen(pColor, pDuration);
        for (var i = 0; i < width; i++) pen.Ray(rootPos.AddX(i * pTileSize), new(0, 0, length * pTileSize));
        for (var i = 0; i < length; i++) pen.Ray(rootPos.AddZ(i * pTileSize), new(width * pTileSize, 0, 0));
    }

    public static void DrawGridLinesGizmos(Vector3 rootPos, int width, int length, float pTileSize) =>
        DrawGridLines(rootPos, width, length, pTileSize, GizmoColor, 0);

    /// <summary>A grid in the screen's plane, with boxes of the given sizes on its nodes and in its cells.</summary>
    public static void DrawGridLinesGizmos(Vector2 rootPos, float width, float length, Vector2 cellSize, float rootCellSize = 0,
        float centerCellSize = 0)
    {
        for (var i = 0; i <= width; i++) Gizmo.Line(At(i, 0), At(i, length));
        for (var j = 0; j <= length; j++) Gizmo.Line(At(0, j), At(width, j));
        for (var i = 0; i <= width; i++)
            for (var j = 0; j <= length; j++)
            {
                if (rootCellSize > 0) Gizmo.Cube(At(i, j), new(rootCellSize, rootCellSize, 0));
                if (centerCellSize > 0 && i < width && j < length) Gizmo.Cube(At(i + .5f, j + .5f), new(centerCellSize, centerCellSize, 0));
            }

        Vector3 At(float column, float row) => (rootPos + cellSize * new Vector2(column, row)).WithZ();
    }

    public static void DrawGridIsometricGizmos(Vector2 rootPos, float sizeX, float sizeY, Vector2 cellSize, bool pShowCoordinate = false,
        Color color = default, float cellOffset = 0)
    {
        GizmoColor = OrWhite(color);
        for (var i = 0; i <= sizeY; i++) Gizmo.Line(At(0, i), At(sizeX, i));
        for (var i = 0; i <= sizeX; i++) Gizmo.Line(At(i, 0), At(i, sizeY));
        for (var i = 0; i < sizeY; i++)
            for (var j = 0; j < sizeX; j++) DrawGizmosPoint(At(j, i), GizmoColor.Invert(), .1f);

        Vector3 At(float x, float y) => (rootPos + cellSize / 2 * new Vector2(x - y, x + y + 2 * cellOffset)).WithZ();
    }

    public static void DrawCellIsometricGizmos(Vector2 rootPos, Color color = default, float cellOffset = 0)
    {
        GizmoColor = OrWhite(color);
        var bottom = rootPos.AddY(cellOffset);
        Gizmo.Path([bottom, bottom + new Vector3(1, .5f, 0), bottom.AddY(1), bottom + new Vector3(-1, .5f, 0)], close: true);
    }

    public static void DrawGridNodesGizmos(Vector3 rootPos, int width, int length, float tileSize, float pNodeSize) =>
        BuildGridNodes(rootPos, width, length, tileSize).ForEach(node => Gizmo.Cube(node, new(pNodeSize)));

    public static List<Vector3> BuildGridNodes(Vector3 rootPos, int width, int length, float tileSize) =>
        MathHelper.CalcGridNodes(rootPos, width, length, tileSize, pRootIsCenter: false);

    // Wire solids, white unless given a colour. The gizmo forms are the timed ones for one frame.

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
        var isOpen = angle >= 90; // its sides never reach the base, so only the circles are left
        var radius = direction.Length() * (isOpen ? 1 : MathHelper.TanDeg(angle));
        foreach (var side in isOpen ? [] : Pen.Sides(direction, radius)) pen.Ray(position, direction + side);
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

    /// <summary>A viewer and what it can see.</summary>
    public sealed class FOVInfo
    {
        public required Transform root;
        public float viewAngle, range, directionAngle, duration;
        public Color color;
        /// <summary>A bit for each layer whose colliders stop a ray.</summary>
        public int obstacleLayer;
        public bool usingGizmos;
    }
}

/// <summary>Breaks figures into debug lines of one colour and duration.</summary>
internal readonly struct Pen(Color color, float duration = 0)
{
    public void Line(Vector3 from, Vector3 to) => DebugLines.Instance.Add(from, to, color, duration);
    public void Ray(Vector3 from, Vector3 along) => Line(from, from + along);
    public void Cube(Vector3 center, Vector3 size) => DebugLines.Instance.Add(center - size / 2, center + size / 2, color, duration, true);

    public void Path(IReadOnlyList<Vector3> points, bool close)
    {
        for (var i = 1; i < points.Count; i++) Line(points[i - 1], points[i]);
        if (close && points.Count > 1) Line(points[^1], points[0]);
    }

    public void Circle(Vector3 center, Vector3 normal, float radius, int segments = 90)
    {
        var sides = Sides(normal, radius);
        Arc(center, sides[0], sides[1], 360, segments);
    }

    /// <summary>Begins at one spoke and turns towards another that is square to it.</summary>
    public void Arc(Vector3 center, Vector3 from, Vector3 towards, float degrees, int segments) =>
        Path([.. Enumerable.Range(0, segments + 1).Select(i => degrees * i / segments)
            .Select(angle => center + from * MathHelper.CosDeg(angle) + towards * MathHelper.SinDeg(angle))], close: false);

    public void Box(Bounds box, Matrix4x4 space)
    {
        // Each bit of a corner's number stands for an axis; an edge joins corners that differ in one bit.
        for (var corner = 0; corner < 8; corner++)
            for (var bit = 1; bit < 8; bit <<= 1)
                if ((corner & bit) == 0) Line(At(corner), At(corner | bit));

        Vector3 At(int corner) => Vector3.Transform(box.Min + box.Size * new Vector3(corner & 1, corner >> 1 & 1, corner >> 2), space);
    }

    /// <summary>Four spokes around an axis, a quarter turn apart.</summary>
    public static Vector3[] Sides(Vector3 axis, float length)
    {
        var first = Near.Unit(Vector3.Cross(axis, axis is { X: 0, Y: 0 } ? Vector3.UnitY : Vector3.UnitZ)) * length;
        var second = Vector3.Cross(Near.Unit(axis), first);
        return [first, second, -first, -second];
    }
}

/// <summary>Shows the lines of <see cref="DebugDraw"/> above the world, seen along z, until their time is over.</summary>
public sealed class DebugLines : Visual
{
    private static readonly PerRun<DebugLines> s_instance = new(() => Scenes.Kept.Add(new SceneObject(nameof(DebugLines)))
        .Add(new DebugLines { SortingLayer = SortingLayers.Names[^1], SortingOrder = short.MaxValue }));
    private static readonly SKPaint s_paint = new() { IsAntialias = true };
    private readonly List<Mark> _marks = [];

    /// <summary>A line, or a solid box between two corners.</summary>
    public readonly record struct Mark(Vector3 From, Vector3 To, Color Color, bool IsBox, int Frame, double Until);

    public static DebugLines Instance => s_instance.Value;
    public IReadOnlyList<Mark> Marks => _marks;
    public override Area Bounds => Camera.Main?.View ?? default;

    /// <summary>A mark without a duration lasts for one frame.</summary>
    public void Add(Vector3 from, Vector3 to, Color color, float duration, bool isBox = false) =>
        _marks.Add(new(from, to, color, isBox, Time.FrameNumber, Time.Now + duration));

    protected override void OnLateFrame() => _marks.RemoveAll(static mark => mark.Frame < Time.FrameNumber && mark.Until <= Time.Now);

    protected override void Draw(DrawContext context)
    {
        s_paint.StrokeWidth = 2 / context.PixelScale;
        foreach (var (from, to, color, isBox, _, _) in _marks)
        {
            s_paint.ColorF = new(color.R, color.G, color.B, color.A);
            if (isBox) context.Canvas.DrawRect(new(from.X, -to.Y, to.X, -from.Y), s_paint);
            else context.Canvas.DrawLine(from.X, -from.Y, to.X, -to.Y, s_paint);
        }
    }
}
