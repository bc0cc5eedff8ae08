/*
 * Changes letter case, invokes callbacks that may be null, and converts, compares and sorts
 * points. The case helpers pass null through. SortByDistanceToPosition reorders the list it is
 * given, nearest first.
 */
using System.Globalization;
using System.Text.RegularExpressions;

namespace Vantle;

// Letter case, callbacks and points.
public static partial class RUtilExtension
{
    /// <summary>
    /// Matches a letter at the start of the text or after a full stop and white space. It knows
    /// lower case only, so ToSentenceCase lowers the text first: "HI. BYE" ends as "Hi. Bye".
    /// </summary>
    [GeneratedRegex(@"(^|\.\s+)([a-z])")]
    private static partial Regex _sentenceCaseRegex { get; }

    [GeneratedRegex("[^a-zA-Z0-9_.]+")]
    private static partial Regex _specialCharRegex { get; }

    public static string? ToSentenceCase(this string? pString) =>
        pString == null ? null : _sentenceCaseRegex.Replace(pString.ToLower(), static match => match.Value.ToUpper());
    /// <summary>
    /// ToTitleCase leaves words in capitals alone, so the text is lowered first.
    /// </summary>
    public static string? ToCapitalizeEachWord(this string? pString) =>
        pString == null ? null : CultureInfo.CurrentCulture.TextInfo.ToTitleCase(pString.ToLower());
    public static string? ToLowerCaseFirstChar(this string? pString) =>
        string.IsNullOrEmpty(pString) ? pString : char.ToLowerInvariant(pString[0]) + pString[1..];
    /// <summary>
    /// A run of other characters is replaced once: "a - b!" with "_" gives "a_b_". The lambda keeps
    /// a "$" in replace literal; a replacement string could read it as a group reference.
    /// </summary>
    public static string RemoveSpecialCharacters(this string str, string replace = "") => _specialCharRegex.Replace(str, _ => replace);

    public static void Raise(this Action? pAction) => pAction?.Invoke();
    public static void Raise<T>(this Action<T>? pAction, T pParam) => pAction?.Invoke(pParam);

    /// <summary>
    /// Clamping moves just the points outside, so a point on the edge counts as inside; Z is
    /// ignored.
    /// </summary>
    public static bool InsideBounds(this Vector2 pPosition, Bounds pBounds) =>
        pPosition == Vector2.Clamp(pPosition, pBounds.Min.XY(), pBounds.Max.XY());
    public static Vector3 ToVector3(this Vector3Int pVal) => new(pVal.X, pVal.Y, pVal.Z);
    public static Vector2 ToVector2(this Vector2Int pVal) => new(pVal.X, pVal.Y);

    public static void SortByDistanceToPosition(this List<Vector3> pPositions, Vector3 pPosition) =>
        pPositions.Sort((a, b) => Vector3.Distance(a, pPosition).CompareTo(Vector3.Distance(b, pPosition)));

    /// <summary>True if the parent is an ancestor; a null parent counts as everything's ancestor.</summary>
    public static bool IsChildOfParent(this Transform? pItem, Transform? pParent) =>
        pItem != null && (pItem.Parent == pParent || pItem.Parent.IsChildOfParent(pParent));
}
