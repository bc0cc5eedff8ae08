/*
 * Walks a parsed picture in document order and yields a text for each thing outside the supported
 * part of SVG. An element must be in the table, its attributes must be among those listed for it,
 * and each value must match the pattern from ValuesOf. Links are also held against the ids met so
 * far, so the order of the walk is part of the check.
 */
using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Workbench;

/// <summary>The part of SVG that the engine's reader draws. It would ignore anything else in silence, or throw.</summary>
internal static class DrawableSvg
{
    /// <summary>
    /// Takes 12, -3.5 and .5, but no exponent, plus sign or unit: 2px is a fault.
    /// </summary>
    private const string Number = @"-?(\d+\.?\d*|\.\d+)";
    private const string Color = "#([0-9A-Fa-f]{3}|[0-9A-Fa-f]{6})";
    private const string Link = @"url\(#[\w-]+\)";

    /// <summary>
    /// Words are parted by single spaces and split again in FaultsOf. The space at the end of the
    /// first half keeps stroke-width and stroke-linecap apart.
    /// </summary>
    private const string Looks =
        "id transform clip-path opacity fill fill-opacity stroke stroke-opacity stroke-width "
        + "stroke-linecap stroke-linejoin stroke-dasharray";

    private static readonly Dictionary<string, string> s_attributesOf = new()
    {
        ["svg"] = "xmlns viewBox width height",
        ["defs"] = "",
        ["clipPath"] = "id",
        ["linearGradient"] = "id gradientUnits x1 y1 x2 y2",
        ["radialGradient"] = "id gradientUnits cx cy r",
        ["stop"] = "offset stop-color stop-opacity",
        ["g"] = Looks,
        ["path"] = Looks + " d",
        ["circle"] = Looks + " cx cy r",
        ["ellipse"] = Looks + " cx cy rx ry",
        ["rect"] = Looks + " x y width height rx ry",
    };

    public static IEnumerable<string> FaultsOf(XElement root)
    {
        var defined = new HashSet<string>();
        foreach (var element in root.DescendantsAndSelf())
        {
            var name = element.Name.LocalName;
            if (!s_attributesOf.TryGetValue(name, out var known))
            {
                // Reported once, without a look at its attributes or its id. Its children are
                // still visited.
                yield return $"element {name}";
                continue;
            }
            // Kept in the form that a link has as a value, so that the test below can compare the
            // two directly.
            if (element.Attribute("id") is { } id) defined.Add($"url(#{id.Value})");
            // The reader takes the next closing tag for the end of a gradient or a clip.
            if (name is "linearGradient" or "radialGradient" or "clipPath"
                && (element.IsEmpty || element.Elements().Any(static e => !e.IsEmpty)))
                yield return $"{name} must hold self-closing elements";
            // Looking at the parent is enough, since elements nested deeper in a clip already
            // break the rule above.
            if (element.Parent?.Name.LocalName == "clipPath" && element.Attribute("transform") != null)
                yield return "transform inside a clip";

            foreach (var attribute in element.Attributes())
            {
                var key = attribute.Name.LocalName;
                // One fault at most for an attribute: a wrong name hides a wrong value, and that
                // hides a missing target. Prefixes are dropped, so xmlns:xlink arrives as xlink
                // and is refused on svg.
                if (!known.Split(' ').Contains(key)) yield return $"attribute {key} on {name}";
                else if (!Regex.IsMatch(attribute.Value, $"^({ValuesOf(key)})$", RegexOptions.Singleline))
                    yield return $"{key}=\"{attribute.Value}\"";
                else if (attribute.Value.StartsWith("url") && !defined.Contains(attribute.Value))
                    yield return $"{attribute.Value} is used before it is defined";
            }
        }
    }

    /// <summary>A pattern for the values that the reader understands.</summary>
    private static string ValuesOf(string attribute) => attribute switch
    {
        "id" or "d" or "xmlns" or "viewBox" => ".+",
        "fill" or "stroke" => $"none|{Color}|{Link}",
        "stop-color" => Color,
        "clip-path" => Link,
        "gradientUnits" => "userSpaceOnUse|objectBoundingBox",
        "stroke-linecap" => "round|butt",
        "stroke-linejoin" => "round|miter",
        "stroke-dasharray" => $"({Number}[ ,]*)+",
        "transform" => $@"((translate|scale|rotate)\({Number}([ ,]+{Number}){{0,2}}\)[ ,]*)+",
        _ => Number,
    };
}
