/*
 * Turns angles into directions and directions into angles, on the plane and in space, and places
 * points on circles and spheres. Plane angles come from Atan2 and count from +x. The CalcAngle360
 * methods go through ShortestTurn, which builds a rotation about a single axis, reads its Euler
 * angles and brings them into range with PositiveAngle. The DirOf methods go the other way, from
 * an angle to a direction. CalcPosition scales a direction to a distance, and the circle-edge
 * methods use it to push a random inner point out to the rim.
 */
namespace Vantle;

// Angles are in degrees unless a name says radians. Forward is +z.
public static partial class MathHelper
{
    private static readonly RandomSource _random = new(Environment.TickCount);

    public static float Ded2Rad(float pDegree) => float.DegreesToRadians(pDegree);
    public static float Tad2Deg(float pRadiant) => float.RadiansToDegrees(pRadiant);
    public static float SinRad(float pRadiant) => MathF.Sin(pRadiant);
    public static float CosRad(float pRadiant) => MathF.Cos(pRadiant);
    public static float SinDeg(float pDegree) => MathF.Sin(Ded2Rad(pDegree));
    public static float CosDeg(float pDegree) => MathF.Cos(Ded2Rad(pDegree));
    public static float TanDeg(float pDegree) => MathF.Tan(Ded2Rad(pDegree));
    public static float AtanRad(float dy, float dx) => MathF.Atan2(dy, dx);
    public static float AtanDeg(float dy, float dx) => Tad2Deg(MathF.Atan2(dy, dx));
    /// <summary>
    /// Counts from +x towards +y, between -180 and 180: from (0, 0) to (0, 1) is 90. Equal points
    /// give 0.
    /// </summary>
    public static float AngleDeg(Vector2 pFrom, Vector2 pTo) => CalcAngle(pTo - pFrom);
    public static float CalcAngle(Vector2 direction) => AtanDeg(direction.Y, direction.X);
    /// <summary>
    /// Unsigned, 0 to 180. Without the clamp, rounding could push the dot product just past 1 and
    /// Acos would return NaN.
    /// </summary>
    public static float CalcAngle(Vector3 dir1, Vector3 dir2) =>
        Tad2Deg(MathF.Acos(Math.Clamp(Vector3.Dot(Near.Unit(dir1), Near.Unit(dir2)), -1, 1)));

    /// <summary>The Euler angles, from 0 to 360, that turn forward into the direction from one point to the other.</summary>
    public static Vector3 CalcAngle360(Vector3 fromDir, Vector3 toDir) => ShortestTurn(Vector3.UnitZ, toDir - fromDir, Vector3.UnitY);
    /// <summary>
    /// Counts from +x about z, so a target straight up at +y gives 90.
    /// </summary>
    public static float CalcAngle360X(Vector3 fromDir, Vector3 toDir) => ShortestTurn(Vector3.UnitX, toDir - fromDir, Vector3.UnitZ).Z;
    public static float CalcAngle360Y(Vector3 fromDir, Vector3 toDir) => CalcAngle360(fromDir, toDir).Y;
    /// <summary>
    /// Counts from +y about z, so a target at -x gives 90, which matches DirOfZAngle.
    /// </summary>
    public static float CalcAngle360Z(Vector3 fromDir, Vector3 toDir) => ShortestTurn(Vector3.UnitY, toDir - fromDir, Vector3.UnitZ).Z;

    /// <summary>The same direction between -180 and 180.</summary>
    public static float WrapAngle(float angle) => (angle %= 360) > 180 ? angle - 360 : angle < -180 ? angle + 360 : angle;
    /// <summary>
    /// The remainder keeps the sign of the angle, hence the added turn: -30 becomes 330. The second
    /// remainder brings 390 back to 30.
    /// </summary>
    public static float PositiveAngle(float angle) => (angle % 360 + 360) % 360;

    /// <summary>The range may wrap through 0.</summary>
    public static bool InsideAngle(float angle, float minAngle, float maxAngle) =>
        PositiveAngle(angle - minAngle) <= PositiveAngle(maxAngle - minAngle);

    /// <summary>
    /// A positive angle tilts forward downwards: 90 gives -y.
    /// </summary>
    public static Vector3 DirOfXAngle(float pAngleInDegrees) => new(0, -SinDeg(pAngleInDegrees), CosDeg(pAngleInDegrees));
    public static Vector3 DirOfYAngle(float pAngleInDegrees) => new(SinDeg(pAngleInDegrees), 0, CosDeg(pAngleInDegrees));
    public static Vector3 DirOfZAngle(float pAngleInDegrees) => new(-SinDeg(pAngleInDegrees), CosDeg(pAngleInDegrees), 0);
    public static Vector3 DirOfAngle(Vector3 pAngle) => Vector3.Transform(Vector3.UnitZ, Angles.FromEuler(pAngle));
    public static Vector3 CalcPosition(Vector3 pRootPos, float pDistance, Vector3 pDir) => pRootPos + Near.Unit(pDir) * pDistance;
    public static Vector3 LeftDirection(Vector3 pForward, Vector3 pUp) => Vector3.Cross(pUp, pForward);
    public static Vector3 RightDirection(Vector3 pForward, Vector3 pUp) => Vector3.Cross(pForward, pUp);
    public static Vector3 LeftDirectionXZ(Vector3 pForward) => new(-pForward.Z, pForward.Y, pForward.X);
    public static Vector3 RightDirectionXZ(Vector3 pForward) => new(pForward.Z, pForward.Y, -pForward.X);
    /// <summary>
    /// Starts at +x and runs towards +y, whereas the overload with a root starts at +z and runs
    /// towards +x in the ground plane.
    /// </summary>
    public static Vector2 GetPosOnCircle(float pAngleDeg, float pRadius) => new Vector2(CosDeg(pAngleDeg), SinDeg(pAngleDeg)) * pRadius;
    public static Vector3 GetPosOnCircle(Vector3 pRoot, float pAngleDeg, float pRadius) => pRoot + DirOfYAngle(pAngleDeg) * pRadius;

    /// <summary>1 if the target is straight ahead of the root, -1 if behind it.</summary>
    public static float Dot(Transform pRoot, Transform pTarget) =>
        Vector3.Dot(Vector3.Transform(Vector3.UnitZ, pRoot.Rotation), Near.Unit(pTarget.Position - pRoot.Position));

    /// <summary>True on the root's right side.</summary>
    public static bool OnRightOrLeft(Transform pRoot, Vector3 pPosition) => Vector3.Dot(pRoot.Right, pPosition - pRoot.Position) > 0;

    public static Vector3 RandomPointOnSphere(float radius) => _random.OnSphere() * radius;
    public static Vector3 RandomPointOnCircle_XZ(Vector3 pCenter, float pRadius) => pCenter + OnGround(Dice.InsideCircle()) * pRadius;
    public static Vector3 RandomPointOnCircleEdge_XZ(Vector3 pCenter, float pRadius) =>
        CalcPosition(pCenter, pRadius, OnGround(Dice.InsideCircle()));
    public static Vector3 RandomPointOnCircleEdge_XY(Vector2 pCenter, float pRadius) =>
        CalcPosition(pCenter.WithZ(), pRadius, Dice.InsideCircle().WithZ());

    private static Vector3 OnGround(Vector2 point) => new(point.X, 0, point.Y);

    /// <summary>
    /// The from vector must have length 1. The last argument is used when the cross product
    /// vanishes and so gives no axis.
    /// </summary>
    private static Vector3 ShortestTurn(Vector3 from, Vector3 to, Vector3 axisOfHalfTurn)
    {
        // Two equal points have no direction between them, so they give the same angles as a
        // target straight ahead.
        if (Near.Unit(to) == Vector3.Zero) return Vector3.Zero;
        var axis = Near.Unit(Vector3.Cross(from, Near.Unit(to)));
        // From +z to -z the cross product is zero and the angle is 180, so the fallback axis
        // decides which way to turn. For equal directions the angle is 0 and the axis does not
        // matter.
        var turn = Quaternion.CreateFromAxisAngle(axis == Vector3.Zero ? axisOfHalfTurn : axis, Ded2Rad(CalcAngle(from, to)));
        var euler = Angles.ToEuler(turn);
        return new(PositiveAngle(euler.X), PositiveAngle(euler.Y), PositiveAngle(euler.Z));
    }
}
