namespace LiveOps;

/// <summary>A label with a text of <see cref="LocalizationCommon"/>.</summary>
public sealed class LocalizationCommonText() : LocalizedText(LocalizationCommon.Source)
{
    /// <summary>The text that was last set by its number; none after one was set by its key.</summary>
    public LocalizationCommon.ID LocalizedEnumId => (LocalizationCommon.ID)m_LocalizedEnumId;
}
