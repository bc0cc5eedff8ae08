namespace Vantle;

/// <summary>
/// Lines for developers. Timed lines stay for their duration; gizmos last one frame, so draw them in every frame.
/// Lines, polygons and the field of view obey <see cref="Enabled"/>; grids, paths and solids always draw.
/// </summary>
public static partial class DebugDraw
{
    private const string Key = "EnabledDebugDraw";
    private static readonly PerRun<Color> s_gizmoColor = new(() => Color.White);

    public static Action? OnEnabled;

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
