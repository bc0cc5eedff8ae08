namespace LiveOps;

/// <summary>A label with a text of <see cref="LocalizationNotif"/>.</summary>
public sealed class LocalizationNotifText() : LocalizedText(LocalizationNotif.Source)
{
    /// <summary>The text that was last set by its number; none after one was set by its key.</summary>
    public LocalizationNotif.ID LocalizedEnumId => (LocalizationNotif.ID)m_LocalizedEnumId;
}
