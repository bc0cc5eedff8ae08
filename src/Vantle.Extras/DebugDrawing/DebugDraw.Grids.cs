namespace Vantle;

// Square and isometric grids.
public static partial class DebugDraw
{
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
}
