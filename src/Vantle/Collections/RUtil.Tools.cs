/*
 * Offers separate helpers: a random enum value, curve sampling, corner scaling for sliced images,
 * and reports on memory, screen and network. The four PerfectRatio methods lead to ShrinkCorners,
 * which handles one image along one axis. No result is remembered, so the scaling has to be
 * requested again after an image's size changes.
 */
using System.Net.NetworkInformation;

namespace Vantle;

// Curves, sliced images and diagnostics.
public static partial class RUtil
{
    /// <summary>
    /// Returns the drawn member's numeric value, not its position: an enum of 10 and 20 gives 10 or
    /// 20.
    /// </summary>
    public static int GetRandomEnum<T>() where T : struct, Enum
    {
        var values = Enum.GetValues<T>();
        return Convert.ToInt32(values[Dice.Range(0, values.Length)]);
    }

    /// <summary>Samples the Bézier curve of these control points, so many times for each of them.</summary>
    public static Vector3[] MakeSmoothCurve(Vector3[] arrayToCurve, float smoothness)
    {
        // Three points at a smoothness of 4 give 12 samples; a smoothness below 1 counts as 1.
        var samples = new Vector3[arrayToCurve.Length * (int)MathF.Round(MathF.Max(1, smoothness))];
        for (var i = 0; i < samples.Length; i++)
        {
            // Each sample needs a fresh copy, because the rounds below overwrite the points: a
            // round blends neighbours and leaves one point fewer, until points[0] lies on the
            // curve. The fraction runs from 0 at the first sample to 1 at the last, so the curve
            // starts and ends on the outer control points.
            var points = arrayToCurve.ToArray();
            for (var last = points.Length - 1; last > 0; last--)
                for (var m = 0; m < last; m++) points[m] = Vector3.Lerp(points[m], points[m + 1], i / (samples.Length - 1f));
            samples[i] = points[0];
        }
        return samples;
    }

    /// <summary>Shrinks the corners of a sliced image that is narrower than its picture.</summary>
    public static void PerfectRatioImageByWidth(Image image) => ShrinkCorners(image, axis: 0);
    public static void PerfectRatioImageByHeight(Image image) => ShrinkCorners(image, axis: 1);
    public static void PerfectRatioImagesByWidth(params SceneObject[] roots) => ImagesOf(roots).ForEach(PerfectRatioImageByWidth);
    public static void PerfectRatioImagesByHeight(params SceneObject[] roots) => ImagesOf(roots).ForEach(PerfectRatioImageByHeight);

    private static List<Image> ImagesOf(SceneObject[] roots) =>
        [.. roots.SelectMany(static root => root.FindAllComponentsInChildren<Image>())];

    private static void ShrinkCorners(Image image, int axis)
    {
        if (image.Sprite is not { IsSliced: true } sprite) return;
        var length = image.Rect.SizeDelta[axis];
        // A sprite 100 wide in an image 50 wide gets 2. An image at least as large as its sprite,
        // or without a positive length, goes back to 1.
        image.PixelsPerUnitMultiplier = length > 0 && length < sprite.Size[axis] ? sprite.Size[axis] / length : 1;
        Debug.Log("Perfect ratio " + image.Name);
    }

    public static void CollectGC() => GC.Collect();

    public static string LogMemoryUsages(bool printLog = true)
    {
        // These figures date from the last garbage collection, whereas the working set is read
        // now.
        var heap = GC.GetGCMemoryInfo();
        var reserved = Environment.WorkingSet;
        var unused = heap.FragmentedBytes;
        var report = $"\n[Total reserved] {reserved >> 20}mb\n - [Allocated] {(reserved - unused) >> 20}mb"
            + $"\n - [Reserved but not allocated] {unused >> 20}mb\n - [Heap used] {GC.GetTotalMemory(false) >> 20}mb"
            + $"\n - [Heap size] {heap.TotalCommittedBytes >> 20}mb";
        if (printLog) Debug.Log(report);
        return report;
    }

    public static void LogScreenSafeArea()
    {
        // Both offsets are half the inset, the lower one negated: a SafeArea.Min.Y of 60 gives
        // -30.
        var top = (Screen.Size - Screen.SafeArea.Max) * .5f;
        var bottom = Screen.SafeArea.Min * -.5f;
        Debug.Log($"Screen size: (width:{Screen.Width}, height:{Screen.Height})\nSafe area: {Screen.SafeArea.Min} {Screen.SafeArea.Size}"
            + $"\nOffset Top: (width:{top.X}, height:{top.Y})\nOffset Bottom: (width:{bottom.X}, height:{bottom.Y})");
    }

    /// <summary>The address of the first network interface that is up; null if none is.</summary>
    public static string? GetMacAddress() =>
        NetworkInterface.GetAllNetworkInterfaces()
            .Find(static n => n.OperationalStatus == OperationalStatus.Up)?.GetPhysicalAddress().ToString();
}
