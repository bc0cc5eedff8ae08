namespace LiveOps;

/// <summary>Extension methods that keep a layout's labels in the player's language.</summary>
public static class LocalizedTexts
{
    /// <summary>
    /// Shows a text of <see cref="LocalizationCommon"/> and follows the player's language from now on: on a label, or on the
    /// first one in a button, a ribbon or a plate.
    /// </summary>
    /// <example><code>Theme.Button("").Localize(LocalizationCommon.Resume)</code></example>
    public static T Localize<T>(this T part, int id, params object?[] args) where T : IPlaced
    {
        LocalizedText.On<LocalizationCommonText>(part.Rect.Owner).Set(id, args);
        return part;
    }

    /// <summary>The same with a text of <see cref="LocalizationLiveOps"/>.</summary>
    public static T LocalizeLiveOps<T>(this T part, int id, params object?[] args) where T : IPlaced
    {
        LocalizedText.On<LocalizationLiveOpsText>(part.Rect.Owner).Set(id, args);
        return part;
    }

    /// <summary>The same with a feature's own text.</summary>
    public static T Localize<T>(this T part, Phrase phrase, params object?[] args) where T : IPlaced
    {
        LocalizedText.On<PhraseText>(part.Rect.Owner).Set(phrase, args);
        return part;
    }

    /// <summary>A feature's own text as the title on a popup's ribbon.</summary>
    public static T LocalizeTitle<T>(this T popup, Phrase phrase, params object?[] args) where T : PanelController
    {
        popup.Owner.Find("Frame/Ribbon")!.Localize(phrase, args);
        return popup;
    }

    /// <summary>The title on a popup's ribbon.</summary>
    public static T LocalizeTitle<T>(this T popup, int id, params object?[] args) where T : PanelController
    {
        popup.Owner.Find("Frame/Ribbon")!.Localize(id, args);
        return popup;
    }
}

/// <summary>A label with a text of <see cref="LocalizationCommon"/>.</summary>
public sealed class LocalizationCommonText() : LocalizedText(LocalizationCommon.Source)
{
    /// <summary>The text that was last set by its number; none after one was set by its key.</summary>
    public LocalizationCommon.ID LocalizedEnumId => (LocalizationCommon.ID)m_LocalizedEnumId;
}

/// <summary>A label with a text of <see cref="LocalizationLiveOps"/>.</summary>
public sealed class LocalizationLiveOpsText() : LocalizedText(LocalizationLiveOps.Source)
{
    /// <summary>The text that was last set by its number; none after one was set by its key.</summary>
    public LocalizationLiveOps.ID LocalizedEnumId => (LocalizationLiveOps.ID)m_LocalizedEnumId;
}

/// <summary>A label that shows a <see cref="Phrase"/>.</summary>
public sealed class PhraseText() : LocalizedText(LocalizationCommon.Source)
{
    public void Set(Phrase phrase, params object?[] args)
    {
        Follow(phrase.Book);
        Set(phrase.Id, args);
    }
}
