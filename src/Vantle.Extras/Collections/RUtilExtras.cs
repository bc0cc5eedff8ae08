using System.Collections;
using System.Net.NetworkInformation;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text;
using System.Text.RegularExpressions;

namespace Vantle;

/// <summary>Deep copies, texts, curves and diagnostics.</summary>
public static partial class RUtilExtras
{
    private const BindingFlags OwnFields = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    extension(RUtil)
    {
        public static int GetRandomIndexOfChances(IReadOnlyList<float> chances) => RUtil.IndexOfDraw(chances, Dice.Range(0, chances.Sum()));

        /// <summary>Points in a circle about the origin that keep a distance, as far as so many tries for each allow.</summary>
        public static List<Vector2> GetRandomPositions(int count, float radius, float minDistance, int safeLoops = 100)
        {
            var points = new List<Vector2>();
            for (var i = 0; i < count; i++)
                for (var tries = Math.Max(0, safeLoops); tries >= 0; tries--)
                {
                    var point = Dice.InsideCircle() * radius;
                    if (points.Exists(p => Vector2.Distance(p, point) < minDistance)) continue;
                    points.Add(point);
                    break;
                }
            while (points.Count < count) points.Add(Dice.InsideCircle() * radius);
            return points;
        }

        /// <summary>-1, 0 or 1 as the current version is older, the same or newer, over the parts that both have.</summary>
        public static int CompareVersion(string curVersion, string newVersion) =>
            RUtil.PartsOf(curVersion).Zip(RUtil.PartsOf(newVersion), static (a, b) => a.CompareTo(b))
                .FirstOrDefault(static order => order != 0);

        // Deep copies.

        /// <summary>A deep copy, field by field. Throws unless the type is marked serializable.</summary>
        public static T? Clone<T>(T? source)
        {
            if (!typeof(T).IsArray && !typeof(T).IsDefined(typeof(SerializableAttribute)))
                throw new ArgumentException("The type must be serializable.", nameof(source));
            var copies = new Dictionary<object, object>(ReferenceEqualityComparer.Instance);
            var clone = (T?)DeepCopy(source, copies);
            foreach (var copy in copies.Values) Rehash(copy);
            return clone;
        }

        // Small operations on texts, and shipped text files.

        /// <summary>The first number in a text, and the text without it. Without a number, that part is empty.</summary>
        public static void SeparateStringAndNum(string pStr, out string pNumberPart, out string pStringPart)
        {
            pNumberPart = _numRegex.Match(pStr).Value;
            pStringPart = pNumberPart.Length > 0 ? pStr.Replace(pNumberPart, "") : pStr;
        }

        /// <summary>"MyValue" as "my_value".</summary>
        public static string ToLowerUnderscore(string? input) =>
            Regex.Replace(input ?? "", @"(?<=[^ -])[\p{Lu} -]", "_$0").ToLower().Replace("__", "_");

        public static string JoinString(string separator, params string?[] strs) =>
            string.Join(separator, strs.Where(s => !string.IsNullOrEmpty(s)));
        public static string GetFirstLine(string text) => text.Split('\n', '\r')[0];
        public static string GetFirstSentence(string text) =>
            text.AsSpan().IndexOfAny(".?!\n\r") is >= 0 and var end ? text[..(end + 1)] : text;
        public static string GetRandomString(int pLength) => Random.Shared.GetString("abcdefghijklmnopqrstuvwxyz", pLength);

        public static string GetFirstWords(string text, int length)
        {
            var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            return string.Join(' ', words[..Math.Min(length, words.Length)]);
        }

        public static void Reverse(StringBuilder sb)
        {
            for (int i = 0, k = sb.Length - 1; i < k; i++, k--) (sb[i], sb[k]) = (sb[k], sb[i]);
        }

        public static string DictToString<T>(IDictionary<string, T>? d) =>
            d == null ? "{}" : "{ " + string.Join(", ", d.Select(static pair => $"({pair.Key}, {pair.Value})")) + " }";

        /// <summary>A shipped text; empty, with a logged error, if there is none.</summary>
        public static string LoadResourceTextAsset(string pPath) => LoadTextFile(pPath, null);
        public static string LoadTextFile(string pPath, bool pEncrypt = false) =>
            LoadTextFile(pPath, pEncrypt ? Encryption.Singleton : null);

        public static string LoadTextFile(string pPath, IEncryption? pEncryption)
        {
            if (Assets.LoadText(pPath) is { } text) return pEncryption?.Decrypt(text) ?? text;
            Debug.LogError($"File {pPath} not found");
            return "";
        }

        // Curves, sliced images and diagnostics.

        public static int GetRandomEnum<T>() where T : struct, Enum
        {
            var values = Enum.GetValues<T>();
            return Convert.ToInt32(values[Dice.Range(0, values.Length)]);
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
            Debug.Log($"Screen size: (width:{Screen.Width}, height:{Screen.Height})"
                + $"\nSafe area: {Screen.SafeArea.Min} {Screen.SafeArea.Size}"
                + $"\nOffset Top: (width:{top.X}, height:{top.Y})\nOffset Bottom: (width:{bottom.X}, height:{bottom.Y})");
        }

        /// <summary>
        /// The address of the first network interface that is up and has one, which the machine's link to itself has not; null if none is.
        /// </summary>
        public static string? GetMacAddress() =>
            NetworkInterface.GetAllNetworkInterfaces()
                .Where(static n => n.OperationalStatus == OperationalStatus.Up)
                .Select(static n => n.GetPhysicalAddress().ToString())
                .FirstOrDefault(static address => address.Trim('0').Length > 0);
    }

    private static object? DeepCopy(object? source, Dictionary<object, object> copies)
    {
        if (source is null or string or Delegate or Type || source.GetType().IsPrimitive) return source;
        if (copies.TryGetValue(source, out var known)) return known;
        var copy = copies[source] = source is Array original ? original.Clone() : RuntimeHelpers.GetUninitializedObject(source.GetType());
        if (copy is Array array) CopyElements(array, copies);
        for (var type = source.GetType(); type != null; type = type.BaseType)
            foreach (var field in type.GetFields(OwnFields))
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

    /// <summary>Fills a copied table or set anew: it holds the hashes of the original keys, and those of the copies may differ.</summary>
    private static void Rehash(object copy)
    {
        if (copy is IDictionary { IsReadOnly: false } table) RefillTable(table);
        else if (copy.GetType().GetInterface(typeof(ISet<>).Name) is { } set)
        {
            var refill = typeof(RUtilExtras).GetMethod(nameof(RefillSet), BindingFlags.Static | BindingFlags.NonPublic)!;
            refill.MakeGenericMethod(set.GenericTypeArguments).Invoke(null, [copy]);
        }
    }

    private static void RefillTable(IDictionary table)
    {
        List<DictionaryEntry> entries = [];
        foreach (DictionaryEntry entry in table) entries.Add(entry);
        table.Clear();
        foreach (var (key, value) in entries) table.Add(key, value);
    }

    private static void RefillSet<T>(ISet<T> set)
    {
        if (set.IsReadOnly) return;
        T[] items = [.. set];
        set.Clear();
        set.UnionWith(items);
    }

    [GeneratedRegex(@"[-+]?[0-9]*\.?[0-9]+(?:[eE][-+]?[0-9]+)?")]
    private static partial Regex _numRegex { get; }

    private static List<Image> ImagesOf(SceneObject[] roots) =>
        [.. roots.SelectMany(static root => root.FindAllComponentsInChildren<Image>())];

    private static void ShrinkCorners(Image image, int axis)
    {
        if (image.Sprite is not { IsSliced: true } sprite) return;
        var length = image.Rect.SizeDelta[axis];
        image.PixelsPerUnitMultiplier = length > 0 && length < sprite.Size[axis] ? sprite.Size[axis] / length : 1;
        Debug.Log("Perfect ratio " + image.Name);
    }
}
