/*
 * Checks each SVG file in the art folder and prints its faults on one line. FaultsOf gathers what
 * one picture can tell by itself: its text, its ids, its view box and, through DrawableSvg, its
 * elements. Run adds two faults that need more than the picture: a set picture that differs from a
 * fresh repaint, and a name that PictureNames cannot spell from code or data.
 */
using System.Text;
using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;
using Engine;

namespace Workbench;

/// <summary>Holds the pictures in <c>assets/art</c> to the rules in their guide, and to what the engine can draw.</summary>
internal static class ArtCheck
{
    private const int MostBytes = 6000;

    /// <summary>The view box that all pictures of a group share, by the start of their names.</summary>
    private static readonly (string Prefix, string ViewBox)[] s_groups =
    [
        ("food-", "0 0 128 128"), ("set-", "0 0 128 128"), ("token-", "0 0 128 128"), ("avatar-", "0 0 260 230"), ("frame-", "0 0 260 260"),
    ];

    public static string Folder => Path.Combine(Assets.Folder, "art");

    /// <summary>Prints a line for each faulty picture. Returns the exit code: 1 when there is any.</summary>
    public static int Run()
    {
        var files = Directory.GetFiles(Folder, "*.svg").Order().ToList();
        // Paints in memory only and reads the food files for it, so a food that was changed makes
        // its set pictures differ until they are saved anew.
        var sets = OneColorSets.Paint();
        var names = new PictureNames(Path.Combine(Assets.Folder, ".."));
        var faulty = 0;
        foreach (var file in files)
        {
            var name = Path.GetFileNameWithoutExtension(file);
            var svg = File.ReadAllText(file);
            var faults = FaultsOf(name, svg);
            if (sets.TryGetValue(name, out var painted) && painted != svg) faults.Add("older than its food, run one-color-sets");
            if (!names.CanSpell(name)) faults.Add("nothing shows it");
            if (faults.Count == 0) continue;
            faulty++;
            // One fault can come from several elements, so repeats are folded into one.
            Console.WriteLine($"{name}.svg: {string.Join("; ", faults.Distinct())}");
        }
        Console.WriteLine($"{files.Count} pictures, {faulty} faulty");
        // A folder without pictures fails too; otherwise a check that saw nothing would pass.
        return faulty > 0 || files.Count == 0 ? 1 : 0;
    }

    private static List<string> FaultsOf(string name, string svg)
    {
        try
        {
            var root = XElement.Parse(svg);
            // The list runs the lazy checks to their end here. Text that is no XML throws in the
            // line before, and then that is the one fault reported.
            return [.. TextFaults(name, svg), .. IdFaults(root, svg), .. SizeFaults(name, root), .. DrawableSvg.FaultsOf(root)];
        }
        catch (XmlException error)
        {
            return ["unreadable: " + error.Message];
        }
    }

    private static IEnumerable<string> TextFaults(string name, string svg)
    {
        if (!Regex.IsMatch(name, "^[a-z0-9]+(-[a-z0-9]+)*$")) yield return "name is not lower-case with dashes";
        var bytes = Encoding.UTF8.GetByteCount(svg);
        if (bytes > MostBytes) yield return $"{bytes} bytes, at most {MostBytes}";
        // Wants a digit before the point: 1.125 is reported, .125 is not.
        if (Regex.IsMatch(svg, @"\d\.\d{3}")) yield return "numbers with more than two decimals";
        // The engine reads the corners of a stretchable picture from its first comment.
        if (svg.Contains("liced") && !Regex.IsMatch(svg, @"<!-- Sliced: corners \d+( wide,?( and)? \d+ high)?\b"))
            yield return "corners that the engine cannot read";
        // Our outlines are plum: plain black looks like a hole beside them.
        if (Regex.IsMatch(svg, "\"(#000|#000000|black)\"")) yield return "pure black";
    }

    private static IEnumerable<string> IdFaults(XElement root, string svg)
    {
        var named = root.Descendants().Where(static e => e.Attribute("id") != null).ToLookup(static e => e.Attribute("id")!.Value);
        // Ids on other elements, such as a group, count for doubles but not here, so a link to one
        // is reported as missing.
        var defined = named.Where(static id => id.Any(IsReferredTo)).Select(static id => id.Key).ToList();
        var used = Regex.Matches(svg, @"url\(#([\w-]+)\)").Select(static m => m.Groups[1].Value).ToList();
        // With gradients a and b, and links to a and c, this gives "unused b" and "missing c".
        return
        [
            .. from id in named where id.Count() > 1 select "double id " + id.Key,
            .. from id in defined.Except(used) select "unused " + id,
            .. from id in used.Except(defined) select "missing " + id,
        ];

        static bool IsReferredTo(XElement element) => element.Name.LocalName is "linearGradient" or "radialGradient" or "clipPath";
    }

    private static IEnumerable<string> SizeFaults(string name, XElement root)
    {
        // A picture without a view box gets an empty text here, which fails the pattern below.
        var box = root.Attribute("viewBox")?.Value ?? "";
        if (!Regex.IsMatch(box, @"^0 0 [\d.]+ [\d.]+$")) yield return "viewBox must start at 0 0";
        // A food with "0 0 64 64" passes the rule above and fails this one. Names outside the
        // groups may have a size of their own.
        foreach (var group in s_groups)
            if (name.StartsWith(group.Prefix) && box != group.ViewBox) yield return $"viewBox is {box}, this group has {group.ViewBox}";
    }
}
