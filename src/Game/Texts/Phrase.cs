using System.Runtime.CompilerServices;

namespace LiveOps;

/// <summary>
/// A text that belongs to one feature. It is found by name in the feature's own files, <c>assets/texts/&lt;language&gt;/File.json</c>,
/// so two features never compete for a number.
/// </summary>
/// <example><code>public static readonly Phrase Finished = new(nameof(BlitzTexts));</code></example>
/// <param name="file">The name of the feature's files.</param>
/// <param name="key">The name of the text in them: that of the field which holds the phrase.</param>
public sealed class Phrase(string file, [CallerMemberName] string key = "")
{
    internal PhraseBook Book => PhraseBook.Of(file);
    internal int Id => Book.IdOf(key);

    /// <summary>The text in the player's language with {0}, {1} … filled in; its name when English lacks it too.</summary>
    public string Get(params ReadOnlySpan<object?> args) => TextSource.Fill(Book.TextOf(Id), args);
}
