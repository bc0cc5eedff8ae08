namespace Engine;

/// <summary>What stays whole when a text is broken into lines.</summary>
internal enum TextUnit
{
    /// <summary>A word, or a single letter of a script without spaces.</summary>
    Word,
    /// <summary>A Japanese word with its endings and particles.</summary>
    Phrase,
    /// <summary>All up to a comma, a colon or the end of a sentence.</summary>
    Clause,
}
