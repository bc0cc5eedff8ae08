namespace LiveOps;

/// <summary>A label that shows a <see cref="Phrase"/>.</summary>
public sealed class PhraseText() : LocalizedText(LocalizationCommon.Source)
{
    public void Set(Phrase phrase, params object?[] args)
    {
        Follow(phrase.Book);
        Set(phrase.Id, args);
    }
}
