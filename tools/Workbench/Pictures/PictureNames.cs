using System.Text.RegularExpressions;

namespace Workbench;

/// <summary>
/// Tells whether code or data can arrive at a picture's name. Names are also put together at run time, as in
/// <c>$"box-{paint}-lid"</c>, so a name counts as long as it can be spelled from quoted pieces, with any word after a piece that ends
/// in a dash. An unused member of a family may pass that way. A dash alone is no piece: write it together with one of its words.
/// </summary>
internal sealed partial class PictureNames
{
    private readonly HashSet<string> _pieces = [];

    /// <summary>Reads the code of the game and its stages, and all data files.</summary>
    public PictureNames(string repository)
    {
        foreach (var (folder, pattern) in (ReadOnlySpan<(string, string)>)[("src", "*.cs"), ("tools/Stages", "*.cs"), ("assets", "*.json")])
            foreach (var file in Directory.EnumerateFiles(Path.Combine(repository, folder), pattern, SearchOption.AllDirectories))
                if (!BuildFolder.IsMatch(Path.GetRelativePath(repository, file)))
                    _pieces.UnionWith(QuotedPiece.Matches(File.ReadAllText(file)).Select(static piece => piece.Value));
    }

    public bool CanSpell(string name) => CanSpell(name, followsADash: false);

    private bool CanSpell(string rest, bool followsADash)
    {
        if (rest.Length == 0) return true;
        var wordLength = rest.Contains('-') ? rest.IndexOf('-') : rest.Length;
        for (var length = 1; length <= rest.Length; length++)
        {
            var piece = rest[..length];
            var endsInADash = piece[^1] == '-';
            if (!endsInADash && length < rest.Length && rest[length] != '-') continue;
            var isKnown = _pieces.Contains(piece) || followsADash && length == wordLength;
            if (isKnown && CanSpell(rest[length..], endsInADash)) return true;
        }
        return false;
    }

    /// <summary>A whole string, or what an interpolated one has around its holes.</summary>
    [GeneratedRegex("""(?<=["}])[a-z0-9-]{2,}(?=["{])""")]
    private static partial Regex QuotedPiece { get; }

    [GeneratedRegex(@"[/\\](bin|obj)[/\\]")]
    private static partial Regex BuildFolder { get; }
}
