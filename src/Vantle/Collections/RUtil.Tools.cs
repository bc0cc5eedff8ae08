using System.Net.NetworkInformation;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Vantle;

// Copies, curves, sliced images and diagnostics.
public static partial class RUtil
{
    public static int GetRandomEnum<T>() where T : struct, Enum
    {
        var values = Enum.GetValues<T>();
        return Convert.ToInt32(values[Dice.Range(0, values.Length)]);
    }

    /// <summary>A deep copy, field by field. Throws unless the type is marked serializable.</summary>
    public static T? Clone<T>(T? source)
    {
        if (!typeof(T).IsArray && !typeof(T).IsDefined(typeof(SerializableAttribute)))
            throw new ArgumentException("The type must be serializable.", nameof(source));
        return (T?)DeepCopy(source, new(ReferenceEqualityComparer.Instance));
    }

    private static object? DeepCopy(object? source, Dictionary<object, object> copies)
    {
        if (source is null or string or Delegate or Type || source.GetType().IsPrimitive) return source;
        if (copies.TryGetValue(source, out var known)) return known;
        var copy = copies[source] = source is Array original ? original.Clone() : RuntimeHelpers.GetUninitializedObject(source.GetType());
        if (copy is Array array) CopyElements(array, copies);
        for (var type = source.GetType(); type != null; type = type.BaseType)
            foreach (var field in type.GetFields(
                BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                if (!field.IsDefined(typeof(NonSerializedAttribute))) field.SetValue(copy, DeepCopy(field.GetValue(source), copies));
        return copy;
    }

    private static void CopyElements(Array array, Dictionary<object, object> copies)
    {
        var index = new int[array.Rank];
        for (var i = 0; i < array.Length; i++)
        {
            var rest = i;
            for (var axis = 0; axis < index.Length; axis++) rest = Math.DivRem(rest, array.GetLength(axis), out index[axis]);
            array.SetValue(DeepCopy(array.GetValue(index), copies), index);
        }
    }

    /// <summary>Samples the Bézier curve of these control points, so many times for each of them.</summary>
    public static Vector3[] MakeSmoothCurve(Vector3[] arrayToCurve, float smoothness)
    {
        var samples = new Vector3[arrayToCurve.Length * (int)MathF.Round(MathF.Max(1, smoothness))];
        for (var i = 0; i < samples.Length; i++)
        {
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
        image.PixelsPerUnitMultiplier = length > 0 && length < sprite.Size[axis] ? sprite.Size[axis] / length : 1;
        Debug.Log("Perfect ratio " + image.Name);
    }

    public static void CollectGC() => GC.Collect();

    public static string LogMemoryUsages(bool printLog = true)
    {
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
