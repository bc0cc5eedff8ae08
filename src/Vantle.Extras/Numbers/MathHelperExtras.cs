/*
 * Adds static members to MathHelper through an extension block, so callers reach them as
 * MathHelper.RepeatIndex and the like. They cover index and number formatting, weighted random
 * choice, angles and directions, hit tests on flat shapes, and square or isometric grids. The
 * public methods build on each other and on the private helpers at the end: IndexOfDraw picks by
 * weight, ShortestTurn yields Euler angles, and Cross and Edges carry the shape tests. Apart from
 * the random source, no state is kept between calls.
 */
namespace Vantle;

/// <summary>Whole numbers, angles, geometry and grids.</summary>
public static class MathHelperExtras
{
    extension(MathHelper)
    {
        // These three codes are the results of IntersectEllipseLine; IntersectEllipseRectangle
        // looks for the cut alone.
        public static int Intersection_OUT_SIDE => 0;
        public static int Intersection_IN_SIDE => 1;
        public static int Intersection_CUT => 2;

        public static Vector2 Round(Vector2 pValue, int pDecimal) =>
            new(MathHelper.Round(pValue.X, pDecimal), MathHelper.Round(pValue.Y, pDecimal));
        public static Vector3 Round(Vector3 pValue, int pDecimal) =>
            Round(pValue.XY(), pDecimal).WithZ(MathHelper.Round(pValue.Z, pDecimal));

        // The remainder in C# keeps the sign of val, so max is added and the remainder taken
        // again: -1 of 5 gives -1, then 4, then 4. A max below 1 gives 0 instead of dividing by
        // zero.
        public static int RepeatIndex(int val, int max) => max < 1 ? 0 : (val % max + max) % max;
        // Needs a max of at least 1 to give a valid index. With 5 entries, 7 becomes 4 and -2
        // becomes 0.
        public static int ClampIndex(int val, int max) => val < 0 ? 0 : Math.Min(val, max - 1);
        // The factor is not clamped, so values outside 0 to 1 extrapolate: from 10 to 20 with 1.5
        // gives 25. A factor of 0 or 1 returns the matching end exactly.
        public static float Lerp(float from, float to, float factor) => to * factor + (1 - factor) * from;
        public static int Sum(params int[] pNumbers) => pNumbers.Aggregate(0, static (sum, number) => sum + number);
        // Euclid's method for numbers of 0 or more: (12, 18) goes to (18, 12), (12, 6), (6, 0) and
        // returns 6. A smaller first argument only costs one extra step.
        public static int GCD(int a, int b) => b > 0 ? GCD(b, a % b) : a;
        public static int GCD(List<int>? arr) => arr is null or [] ? 0 : arr.Aggregate(GCD);
        // The range is empty for 0, so the starting product of 1 is returned. 12 is the largest
        // argument whose factorial fits an int.
        public static int Factorial(int pVal) =>
            pVal < 0 ? 0 : Enumerable.Range(1, pVal).Aggregate(1, static (product, next) => product * next);

        public static int HexToDecimal(char ch) => char.IsAsciiHexDigit(ch) ? Convert.ToInt32(ch.ToString(), 16) : -1;
        public static char DecimalToHexChar(int num) => num is >= 0 and < 16 ? "0123456789ABCDEF"[num] : '?';
        // The mask keeps the width at two digits: without it, -1 would print as FFFFFFFF instead
        // of FF.
        public static string DecimalToHex8(int num) => (num & 0xFF).ToString("X2");
        public static string DecimalToHex24(int num) => (num & 0xFFFFFF).ToString("X6");
        public static string DecimalToHex32(int num) => num.ToString("X8");
        // The width is a minimum that pads with zeros and never cuts: 5 gives 00000101 for 8 bits
        // and still 101 for 2. Raising it to 1 keeps a negative width out of the format string.
        public static string IntToBinary(int val, int bits) => val.ToString("B" + Math.Max(1, bits));

        /// <summary>The value at a level, if it grows by so many percent from each level to the next.</summary>
        public static float CalcCompoundingValue(float pBase, float pGrow, int pLevel) =>
            pLevel < 2 ? pBase : pBase * MathF.Pow(1 + pGrow / 100, pLevel - 1);

        /// <summary>The first level's value, such that all levels add up to the total less a surplus in percent.</summary>
        public static float CalcBaseValue(int pMaxLevel, float pTotalValue, float pValueGrow, float pSurplus) =>
            pTotalValue * (1 - pSurplus / 100)
            / Enumerable.Range(1, Math.Max(1, pMaxLevel)).Sum(i => CalcCompoundingValue(1, pValueGrow, i));

        /// <summary>A random index, as likely as its weight; the last one if all weights are 0.</summary>
        public static int GetRandomIndexFromChances(IReadOnlyList<int> chances)
        {
            // Summed as long because an int Sum throws on overflow. A total too large for an int
            // bound is drawn through the float overload instead.
            var total = chances.Sum(static chance => (long)chance);
            return total <= int.MaxValue
                ? IndexOfDraw(chances, Dice.Range(0, int.CreateSaturating(total)))
                : GetRandomIndexFromChances([.. chances.Select(static chance => (float)chance)]);
        }

        public static int GetRandomIndexFromChances(IReadOnlyList<float> chances) => IndexOfDraw(chances, Dice.Range(0, chances.Sum()));

        // Angles are in degrees unless a name says radians. Forward is +z.

        public static float Ded2Rad(float pDegree) => float.DegreesToRadians(pDegree);
        public static float Tad2Deg(float pRadiant) => float.RadiansToDegrees(pRadiant);
        public static float SinRad(float pRadiant) => MathF.Sin(pRadiant);
        public static float CosRad(float pRadiant) => MathF.Cos(pRadiant);
        public static float SinDeg(float pDegree) => MathF.Sin(Ded2Rad(pDegree));
        public static float CosDeg(float pDegree) => MathF.Cos(Ded2Rad(pDegree));
        public static float TanDeg(float pDegree) => MathF.Tan(Ded2Rad(pDegree));
        // Atan2 takes y first, copes with dx of 0 and tells all four quadrants apart, so the
        // result runs from -pi to pi.
        public static float AtanRad(float dy, float dx) => MathF.Atan2(dy, dx);
        public static float AtanDeg(float dy, float dx) => Tad2Deg(MathF.Atan2(dy, dx));
        public static float AngleDeg(Vector2 pFrom, Vector2 pTo) => CalcAngle(pTo - pFrom);
        public static float CalcAngle(Vector2 direction) => AtanDeg(direction.Y, direction.X);
        // The unsigned angle, from 0 to 180. Rounding can push the dot product of two unit vectors
        // slightly past 1, where Acos returns not a number, hence the clamp.
        public static float CalcAngle(Vector3 dir1, Vector3 dir2) =>
            Tad2Deg(MathF.Acos(Math.Clamp(Vector3.Dot(Near.Unit(dir1), Near.Unit(dir2)), -1, 1)));

        /// <summary>The Euler angles, from 0 to 360, that turn forward into the direction from one point to the other.</summary>
        public static Vector3 CalcAngle360(Vector3 fromDir, Vector3 toDir) => ShortestTurn(Vector3.UnitZ, toDir - fromDir, Vector3.UnitY);
        // Measures the turn away from +x. For the exactly opposite direction the half turn is made
        // about z, so that it shows up in the component returned here.
        public static float CalcAngle360X(Vector3 fromDir, Vector3 toDir) => ShortestTurn(Vector3.UnitX, toDir - fromDir, Vector3.UnitZ).Z;
        public static float CalcAngle360Y(Vector3 fromDir, Vector3 toDir) => CalcAngle360(fromDir, toDir).Y;
        public static float CalcAngle360Z(Vector3 fromDir, Vector3 toDir) => ShortestTurn(Vector3.UnitY, toDir - fromDir, Vector3.UnitZ).Z;

        /// <summary>The same direction between -180 and 180.</summary>
        public static float WrapAngle(float angle) => (angle %= 360) > 180 ? angle - 360 : angle < -180 ? angle + 360 : angle;
        // The first remainder lies between -360 and 360, adding 360 makes it positive, and the
        // second brings it below 360: -450 gives -90, 270, 270. InsideAngle relies on this to
        // measure both angles upwards from minAngle.
        public static float PositiveAngle(float angle) => (angle % 360 + 360) % 360;

        /// <summary>The range may wrap through 0.</summary>
        public static bool InsideAngle(float angle, float minAngle, float maxAngle) =>
            PositiveAngle(angle - minAngle) <= PositiveAngle(maxAngle - minAngle);

        // Forward turned about x: 0 gives +z and 90 gives -y. The y form also starts at +z and
        // reaches +x at 90, but the z form starts at +y and reaches -x.
        public static Vector3 DirOfXAngle(float pAngleInDegrees) => new(0, -SinDeg(pAngleInDegrees), CosDeg(pAngleInDegrees));
        public static Vector3 DirOfYAngle(float pAngleInDegrees) => new(SinDeg(pAngleInDegrees), 0, CosDeg(pAngleInDegrees));
        public static Vector3 DirOfZAngle(float pAngleInDegrees) => new(-SinDeg(pAngleInDegrees), CosDeg(pAngleInDegrees), 0);
        public static Vector3 DirOfAngle(Vector3 pAngle) => Vector3.Transform(Vector3.UnitZ, Angles.FromEuler(pAngle));
        // The direction is brought to unit length first, so its own length does not affect the
        // distance.
        public static Vector3 CalcPosition(Vector3 pRootPos, float pDistance, Vector3 pDir) => pRootPos + Near.Unit(pDir) * pDistance;
        public static Vector3 LeftDirection(Vector3 pForward, Vector3 pUp) => Vector3.Cross(pUp, pForward);
        public static Vector3 RightDirection(Vector3 pForward, Vector3 pUp) => Vector3.Cross(pForward, pUp);
        public static Vector3 LeftDirectionXZ(Vector3 pForward) => new(-pForward.Z, pForward.Y, pForward.X);
        public static Vector3 RightDirectionXZ(Vector3 pForward) => new(pForward.Z, pForward.Y, -pForward.X);
        public static Vector2 GetPosOnCircle(float pAngleDeg, float pRadius) => new Vector2(CosDeg(pAngleDeg), SinDeg(pAngleDeg)) * pRadius;
        // Here 0 degrees lies on +z and 90 on +x, while the flat overload starts at +x and reaches
        // +y at 90.
        public static Vector3 GetPosOnCircle(Vector3 pRoot, float pAngleDeg, float pRadius) => pRoot + DirOfYAngle(pAngleDeg) * pRadius;

        /// <summary>1 if the target is straight ahead of the root, -1 if behind it.</summary>
        public static float Dot(Transform pRoot, Transform pTarget) =>
            Vector3.Dot(Vector3.Transform(Vector3.UnitZ, pRoot.Rotation), Near.Unit(pTarget.Position - pRoot.Position));

        /// <summary>True on the root's right side.</summary>
        public static bool OnRightOrLeft(Transform pRoot, Vector3 pPosition) => Vector3.Dot(pRoot.Right, pPosition - pRoot.Position) > 0;

        public static Vector3 RandomPointOnSphere(float radius) => _random.OnSphere() * radius;
        public static Vector3 RandomPointOnCircle_XZ(Vector3 pCenter, float pRadius) => pCenter + OnGround(Dice.InsideCircle()) * pRadius;
        // CalcPosition stretches the random point to unit length, which moves it from inside the
        // circle to the edge.
        public static Vector3 RandomPointOnCircleEdge_XZ(Vector3 pCenter, float pRadius) =>
            CalcPosition(pCenter, pRadius, OnGround(Dice.InsideCircle()));
        public static Vector3 RandomPointOnCircleEdge_XY(Vector2 pCenter, float pRadius) =>
            CalcPosition(pCenter.WithZ(), pRadius, Dice.InsideCircle().WithZ());

        // Points against segments, polygons and ellipses.

        public static Vector3 GetCenterVector(IEnumerable<Vector3>? vectors) =>
            vectors?.ToList() is { Count: > 0 } all ? all.Aggregate(Vector3.Add) / all.Count : Vector3.Zero;

        // Orders by x, then y on a tie, then z, with exact comparison: (1, 9, 9) comes before (2,
        // 0, 0).
        public static int VectorCompareXYZ(Vector3 value1, Vector3 value2) =>
            (value1.X, value1.Y, value1.Z).CompareTo((value2.X, value2.Y, value2.Z));

        /// <summary>True if p lies in or on the triangle abc.</summary>
        public static bool IsInside(Vector2 a, Vector2 b, Vector2 c, Vector2 p)
        {
            // Twice the signed area of the triangle. Dividing by it cancels the sign, so the
            // corners may run either way round.
            var area = Cross(a - c, b - c);
            // u, v and 1 - u - v are the weights of a, b and c that make up p; all are at least 0
            // inside the triangle.
            var u = Cross(p - c, b - c) / area;
            var v = Cross(a - c, p - c) / area;
            // With corners on one line the float divisions above give infinity or not a number
            // without throwing, and the area test rejects them.
            return area != 0 && u >= 0 && v >= 0 && 1 - u - v >= 0;
        }

        /// <summary>True if mid projects strictly between the two ends.</summary>
        public static bool IsBetween(Vector3 from, Vector3 to, Vector3 mid) =>
            Vector3.Dot(to - from, mid - from) > 0 && Vector3.Dot(from - to, mid - to) > 0;

        /// <summary>True if the two lie on opposite sides of the line through the origin and mid.</summary>
        public static bool IsBetween(Vector2 from, Vector2 to, Vector2 mid) => Cross(mid, from) * Cross(mid, to) < 0;
        // Drops the height and uses the flat overload, so the vectors count as directions from the
        // origin, not as points along a segment.
        public static bool IsBetweenXZ(Vector3 from, Vector3 to, Vector3 mid) =>
            IsBetween(new Vector2(from.X, from.Z), new(to.X, to.Z), new(mid.X, mid.Z));

        public static float DistancePointToLineSegment(Vector2 point, Vector2 a, Vector2 b)
        {
            // Position of the nearest point, from 0 at a to 1 at b. Equal ends would divide 0 by
            // 0, so they count as a. For a (0, 0), b (10, 0) and point (13, 4) it is 1.3, clamped
            // to 1, and the distance is 5.
            var along = a == b ? 0 : Math.Clamp(Vector2.Dot(point - a, b - a) / (b - a).LengthSquared(), 0, 1);
            return Vector2.Distance(point, Vector2.Lerp(a, b, along));
        }

        // Counts the edges crossed by a ray towards +x; an odd count means inside. An edge counts
        // only if its ends lie on different sides of the point's height, which skips horizontal
        // edges and so avoids dividing by zero.
        public static bool IsPointInPolygon(Vector2[] polygon, Vector2 point) =>
            Edges(polygon).Count(e => point.Y < e.From.Y != point.Y < e.To.Y
                && point.X < e.To.X + (point.Y - e.To.Y) * (e.From.X - e.To.X) / (e.From.Y - e.To.Y)) % 2 == 1;

        /// <summary>0 inside the four corners.</summary>
        public static float DistanceToRectangle(Vector2[] screenPoints, Vector2 mousePos) =>
            IsPointInPolygon(screenPoints, mousePos) ? 0 : Edges(screenPoints[..4]).Min(e => DistancePointToLineSegment(mousePos, e.From,
                e.To));

        // Projects the first four corners to the screen and measures there. They must be given in
        // order around the rectangle, since neighbours are joined as edges.
        public static float DistanceToRectangle(Vector3[] worldPoints, Vector2 mousePos, Camera cam) =>
            DistanceToRectangle([.. worldPoints.Take(4).Select(point => cam.WorldToScreen(point).XY())], mousePos);

        /// <summary>True if the segment crosses an edge of the rectangle; false if it lies wholly inside.</summary>
        public static bool CheckLineIntersect(Vector2 pLineStart, Vector2 pLineEnd, Area pRect) =>
            Edges(pRect).Any(e => LineLine(pLineStart.X, pLineStart.Y, pLineEnd.X, pLineEnd.Y, e.From.X, e.From.Y, e.To.X, e.To.Y));

        /// <summary>True if two segments cross or touch; false for parallel ones.</summary>
        public static bool LineLine(float x1, float y1, float x2, float y2, float x3, float y3, float x4, float y4)
        {
            var first = new Vector2(x2 - x1, y2 - y1);
            var second = new Vector2(x4 - x3, y4 - y3);
            var gap = new Vector2(x3 - x1, y3 - y1);
            // 0 for parallel directions, including segments on one line that overlap; those are
            // reported as not crossing.
            var turn = Cross(first, second);
            // The quotients are the positions of the crossing along the first and second segment.
            // For (0, 0)-(4, 4) and (0, 4)-(4, 0), turn is -32 and both are -16 / -32 = 0.5, so
            // they cross.
            return turn != 0 && Cross(gap, second) / turn is >= 0 and <= 1 && Cross(gap, first) / turn is >= 0 and <= 1;
        }

        /// <summary>The size holds the two semi-axes.</summary>
        public static bool IsPointInsideEllipse(Vector2 point, Vector2 ellipsePos, Vector2 ellipseSize) =>
            ellipseSize is { X: > 0, Y: > 0 } && ((point - ellipsePos) / ellipseSize).LengthSquared() < 1;

        // Width and height are passed on as semi-axes, so they count from the centre and not
        // across the whole ellipse.
        public static bool IsPointInsideEllipse(Vector2 pointToCheck, Vector2 ellipsePos, float ellipseWidth, float ellipseHeight) =>
            IsPointInsideEllipse(pointToCheck, ellipsePos, new(ellipseWidth, ellipseHeight));

        /// <summary>Whether a segment lies outside an ellipse, inside it, or cuts it.</summary>
        public static int IntersectEllipseLine(Vector2 center, float rx, float ry, Vector2 p1, Vector2 p2)
        {
            // Dividing by the radii turns the ellipse into a unit circle around the origin. What
            // remains is a quadratic for the positions along the segment, 0 at p1 and 1 at p2,
            // where it meets that circle.
            var direction = (p2 - p1) / new Vector2(rx, ry);
            var start = (p1 - center) / new Vector2(rx, ry);
            var a = direction.LengthSquared();
            var b = 2 * Vector2.Dot(direction, start);
            var root = MathF.Sqrt(b * b - 4 * a * (start.LengthSquared() - 1)); // not a number if the line misses
            var enters = (-b - root) / (2 * a);
            var leaves = (-b + root) / (2 * a);
            // Not a number fails these range tests and the comparisons below, so a line that
            // misses ends as outside.
            if (enters is >= 0 and <= 1 || leaves is >= 0 and <= 1) return MathHelper.Intersection_CUT;
            // On a unit circle, (-0.5, 0) to (0.5, 0) enters at -0.5 and leaves at 1.5, so both
            // crossings lie beyond its ends and it is inside.
            return enters < 0 && leaves > 1 ? MathHelper.Intersection_IN_SIDE : MathHelper.Intersection_OUT_SIDE;
        }

        // Tests the outline only: false if either shape lies wholly within the other.
        public static bool IntersectEllipseRectangle(Vector2 c, float rx, float ry, Area pRect) =>
            Edges(pRect).Any(e => IntersectEllipseLine(c, rx, ry, e.From, e.To) == MathHelper.Intersection_CUT);

        // Square and isometric grids.

        /// <summary>The centres of the tiles of a grid in the x-z plane, column by column.</summary>
        public static List<Vector3> CalcGridNodes(Vector3 rootPos, int width, int length, float tileSize, bool pRootIsCenter)
        {
            // For a centred root, steps back half the grid: 4 by 2 tiles of size 1 start at (-2,
            // 0, -1), and the first centre is (-1.5, 0, -0.5).
            var corner = pRootIsCenter ? rootPos - new Vector3(width, 0, length) * tileSize / 2 : rootPos;
            var nodes = new List<Vector3>();
            // Node (i, j) ends up at index i * length + j.
            for (var i = 0; i < width; i++)
                for (var j = 0; j < length; j++) nodes.Add(corner + new Vector3(i + .5f, 0, j + .5f) * tileSize);
            return nodes;
        }

        public static Vector3Int WorldToIsometricCell(Vector3 worldPosition, float cellWidth, float cellHeight)
        {
            var u = worldPosition.X / cellWidth;
            var v = worldPosition.Y / cellHeight;
            // Floor, not a plain cast, because a cast rounds towards 0 and would merge the cells
            // on either side of it: -0.5 must give -1.
            return new((int)MathF.Floor(u + v), (int)MathF.Floor(v - u), 0);
        }

        // Undoes the sums in WorldToIsometricCell and yields the lowest corner of the diamond, not
        // its centre. With cells of 2 by 1, cell (1, 0) lies at (1, 0.5).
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
            // Taking the shorter side keeps the starting point the same whether or not the block
            // is flipped.
            var bottom = pPosition - new Vector2(0, Math.Min(rows, columns) * .5f);
            var cells = new Vector3Int[rows * columns];
            // A step in j moves half a cell right and up, a step in i half a cell left and up, so
            // they raise the cell's x and y respectively.
            for (var i = 0; i < rows; i++)
                for (var j = 0; j < columns; j++)
                    cells[i * columns + j] = WorldToIsometricCell((bottom + pCellSize / 2 * new Vector2(j - i, i + j)).WithZ(), pCellSize.X,
                        pCellSize.Y);
            return cells;
        }
    }

    /// <summary>
    /// Feeds RandomPointOnSphere; the other random members here draw from Dice.
    /// </summary>
    private static readonly RandomSource _random = new(Environment.TickCount);

    /// <summary>
    /// Takes each weight off the draw until it falls below 0. With weights 2, 0, 3 a draw of 2 goes
    /// to 0, 0, -3 and picks index 2; the strict test keeps the zero weight from being chosen.
    /// </summary>
    private static int IndexOfDraw<T>(IReadOnlyList<T> chances, T draw) where T : INumber<T>
    {
        for (var i = 0; i < chances.Count; i++)
            if ((draw -= chances[i]) < T.Zero) return i;
        // Reached when all weights are 0, or when a float draw equals the total. An empty list
        // gives -1.
        return chances.Count - 1;
    }

    private static Vector3 OnGround(Vector2 point) => new(point.X, 0, point.Y);

    /// <summary>
    /// Expects axisOfHalfTurn to be perpendicular to from, or a half turn about it would not reach
    /// the opposite direction.
    /// </summary>
    private static Vector3 ShortestTurn(Vector3 from, Vector3 to, Vector3 axisOfHalfTurn)
    {
        // Without a direction there is nothing to turn towards, so two equal points give zero
        // angles.
        if (Near.Unit(to) == Vector3.Zero) return Vector3.Zero;
        // The cross product vanishes when the directions are parallel. If they agree, the angle is
        // 0 and any axis will do; if they are opposite, the given axis decides.
        var axis = Near.Unit(Vector3.Cross(from, Near.Unit(to)));
        var turn = Quaternion.CreateFromAxisAngle(axis == Vector3.Zero ? axisOfHalfTurn : axis, Ded2Rad(CalcAngle(from, to)));
        var euler = Angles.ToEuler(turn);
        return new(PositiveAngle(euler.X), PositiveAngle(euler.Y), PositiveAngle(euler.Z));
    }

    /// <summary>
    /// Positive if b lies counter-clockwise from a, negative if clockwise, 0 if they are parallel.
    /// </summary>
    private static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;
    private static IEnumerable<(Vector2 From, Vector2 To)> Edges(Area r) => Edges([r.Min, new(r.X, r.Max.Y), r.Max, new(r.Max.X, r.Y)]);
    /// <summary>
    /// The remainder joins the last corner back to the first, which closes the outline.
    /// </summary>
    private static IEnumerable<(Vector2 From, Vector2 To)> Edges(Vector2[] corners) =>
        corners.Select((corner, i) => (corner, corners[(i + 1) % corners.Length]));
}
