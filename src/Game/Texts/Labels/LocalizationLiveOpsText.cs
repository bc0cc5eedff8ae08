namespace LiveOps;

/// <summary>A label with a text of <see cref="LocalizationLiveOps"/>.</summary>
public sealed class LocalizationLiveOpsText() : LocalizedText(LocalizationLiveOps.Source)
{
    /// <summary>The text that was last set by its number; none after one was set by its key.</summary>
    public LocalizationLiveOps.ID LocalizedEnumId => (LocalizationLiveOps.ID)m_LocalizedEnumId;
}
