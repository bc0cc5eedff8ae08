/*
 * Builds the three belt shapes from picture coordinates. Each factory calls Build for the sprites
 * and the count's anchor, then Follow, which must run before the belt is used because it sets the
 * path and lays out the slats. Belts come out switched off.
 */
using static Runtime.Gameplay.TrayArt;

namespace Runtime.Gameplay;

public sealed partial class Belt
{
    // Pixels of the stall's picture.
    private const float Top = 326, LoopHeight = 300, LineHeight = 130, Middle = 540, Right = 1080;
    /// <summary>
    /// The lanes lie at 395 and 545, so the island's middle is 470 and a bend of radius 75 meets
    /// both lanes exactly.
    /// </summary>
    private const float UpperLane = Top + 69, LowerLane = Top + 219, Island = (UpperLane + LowerLane) / 2, Bend = 75, LeftBend = 165;
    private const float SlatStep = 46, HoodWidth = 132;
    /// <summary>Above food that rides on the belt, below food that flies.</summary>
    private const int HoodOrder = 33;

    /// <summary>A closed loop around an island.</summary>
    public static Belt Loop()
    {
        var belt = Build("Loop", "mech-belt", Middle, 1040, LoopHeight, Place(Middle, Island));
        // The left bend runs from the lower lane to the upper, the right bend from the upper to
        // the lower; the path's straight joins between them form the lanes.
        belt.Follow([.. Turn(LeftBend, fromDegrees: 90), .. Turn(Right - LeftBend, fromDegrees: 270)], isOpen: false);
        return belt;
    }

    /// <summary>A straight line from one hood to the other.</summary>
    public static Belt Line()
    {
        var belt = Build("Line", "mech-belt-line", Middle, Right + 100, LineHeight, Place(970, Top + LineHeight + 26));
        belt.Owner.Add(Hood(0, LineHeight));
        belt.Owner.Add(Hood(Right, LineHeight));
        belt.Follow([Place(0, Top + 70).XY(), Place(Right, Top + 70).XY()], isOpen: true);
        return belt;
    }

    /// <summary>Out of a hood at the right, around the left bend, and back. <see cref="HalfLoopHood"/> hides its ends.</summary>
    public static Belt HalfLoop()
    {
        var belt = Build("Half loop", "belt-half", Middle + 10, Right - 20, LoopHeight, Place(Middle, Island));
        belt.Follow([Place(Right, LowerLane).XY(), .. Turn(LeftBend, fromDegrees: 90), Place(Right, UpperLane).XY()], isOpen: true);
        return belt;
    }

    public static SceneObject HalfLoopHood() => Hood(Right, LoopHeight);

    private static Belt Build(string name, string art, float x, float width, float height, Vector3 countPlace)
    {
        var place = Place(x, Top + height / 2);
        var warning = Sliced(art + "-warning", width, height, WarningOrder);
        var anchor = new SceneObject("Count").At(countPlace);
        var lowerEdge = height > LineHeight ? BoardFit.LoopEdge : BoardFit.TrayEdge + 8;
        var belt = new Belt { Warning = warning, ProgressAnchor = anchor.Transform, LowerEdge = lowerEdge };
        new SceneObject(name) { belt, Sliced(art, width, height, BoardOrder).Put(place), warning.Put(place).Off(), anchor }.Off();
        return belt;
    }

    private void Follow(List<Vector2> points, bool isOpen)
    {
        _path = new(points);
        // The path closes itself from the last point to the first, and that way back is no belt.
        // For the straight line it is 1080 of 2160 pixels, which leaves a share of .5.
        if (isOpen) _travelled = 1 - Vector2.Distance(points[^1], points[0]) / _path.Length;
        // Turns the belt's length back into pixels and rounds the count down: 1080 / 46 gives 23
        // slats. It needs the share set above, or an open belt would get slats for its way back
        // too.
        _slats = new Transform[(int)(_path.Length * _travelled * ArtScale.Stall.PixelsPerUnit / SlatStep)];
        for (var i = 0; i < _slats.Length; i++)
        {
            var slat = new SceneObject("Slat") { ArtScale.Stall.Draw("mech-belt-slat", SlatOrder, Layer) };
            Owner.Add(slat);
            _slats[i] = slat.Transform;
        }
    }

    /// <summary>Half a circle, clockwise on the screen; 90 degrees is its lowest point.</summary>
    private static IEnumerable<Vector2> Turn(float x, int fromDegrees)
    {
        // Both ends are included, so half a circle gives 61 points.
        for (var degrees = fromDegrees; degrees <= fromDegrees + 180; degrees += 3)
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(degrees));
            yield return Place(x + Bend * cos, Island + Bend * sin).XY();
        }
    }

    private static SceneObject Hood(float x, float height) =>
        Sliced("belt-hood", HoodWidth, height + 6, HoodOrder, Constant.SORTING_LAYER_UI).Put(Place(x, Top + height / 2 - 2));
}
