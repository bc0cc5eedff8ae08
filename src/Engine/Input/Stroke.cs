namespace Engine;

/// <summary>One step of typing: a key, a text, or what an input method now composes.</summary>
internal readonly record struct Stroke(Key Key = Key.None, string Text = "", Composition? Composed = null)
{
    /// <summary>True if a control key was held when this one went down.</summary>
    public bool WithControl { get; init; }
    /// <summary>True if the key was held already.</summary>
    public bool IsRepeat { get; init; }
}

/// <summary>
/// What an input method composes, such as a Korean name's last syllable, and the part that it converts at present: none while both ends
/// are 0.
/// </summary>
internal readonly record struct Composition(string Text, int From = 0, int To = 0)
{
    public static readonly Composition None = new("");
}
