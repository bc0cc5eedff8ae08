/*
 * Maps between world positions and grid cells. CalcGridNodes lays square tiles on the ground,
 * while the isometric methods work in x and y with diamond cells. WorldToIsometricCell and
 * IsometricCellToWorld are the two directions of one mapping, and CalcIsometricCells sends a point
 * per tile through the first.
 */
namespace Vantle;

// Square and isometric grids.
public static partial class MathHelper
{
    /// <summary>The centres of the tiles of a grid in the x-z plane, column by column.</summary>
    public static List<Vector3> CalcGridNodes(Vector3 rootPos, int width, int length, float tileSize, bool pRootIsCenter)
    {
        var corner = pRootIsCenter ? rootPos - new Vector3(width, 0, length) * tileSize / 2 : rootPos;
        var nodes = new List<Vector3>();
        // Tile (i, j) ends up at index i * length + j.
        for (var i = 0; i < width; i++)
            for (var j = 0; j < length; j++) nodes.Add(corner + new Vector3(i + .5f, 0, j + .5f) * tileSize);
        return nodes;
    }

    public static Vector3Int WorldToIsometricCell(Vector3 worldPosition, float cellWidth, float cellHeight)
    {
        // In cell units u + v and v - u grow along the diamond's two edges. With 2 by 1 cells, (1,
        // 0.6) gives 1.1 and 0.1, so cell (1, 0). Floor keeps negative positions from collapsing
        // into cell 0.
        var u = worldPosition.X / cellWidth;
        var v = worldPosition.Y / cellHeight;
        return new((int)MathF.Floor(u + v), (int)MathF.Floor(v - u), 0);
    }

    /// <summary>
    /// Gives the cell's lowest corner, not its centre.
    /// </summary>
    public static Vector3 IsometricCellToWorld(Vector3Int cellPosition, float cellWidth, float cellHeight) =>
        new((cellPosition.X - cellPosition.Y) * cellWidth / 2, (cellPosition.X + cellPosition.Y) * cellHeight / 2, 0);

    public static Vector3 GetIsometricWorldPosition(Vector3 worldPosition, float cellWidth, float cellHeight) =>
        IsometricCellToWorld(WorldToIsometricCell(worldPosition, cellWidth, cellHeight), cellWidth, cellHeight);

    public static Vector3Int[] CalcIsometricCells(Vector2 pPosition, Vector2Int pTileSize, int pFlip) =>
        CalcIsometricCells(new(2, 1), pPosition, pTileSize, pFlip);

    /// <summary>The cells under a block of tiles, row by row. A flip of -1 exchanges rows and columns.</summary>
    public static Vector3Int[] CalcIsometricCells(Vector2 pCellSize, Vector2 pPosition, Vector2Int pTileSize, int pFlip)
    {
        var rows = pFlip == -1 ? pTileSize.X : pTileSize.Y;
        var columns = pFlip == -1 ? pTileSize.Y : pTileSize.X;
        // For 2 by 2 tiles at the origin with 2 by 1 cells this is (0, -1), and the cells run from
        // (-1, -1) to (0, 0).
        var bottom = pPosition - new Vector2(0, Math.Min(rows, columns) * .5f);
        var cells = new Vector3Int[rows * columns];
        for (var i = 0; i < rows; i++)
            for (var j = 0; j < columns; j++)
                cells[i * columns + j] = WorldToIsometricCell((bottom + pCellSize / 2 * new Vector2(j - i, i + j)).WithZ(), pCellSize.X,
                    pCellSize.Y);
        return cells;
    }
}
