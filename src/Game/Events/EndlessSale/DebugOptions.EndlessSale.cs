/*
 * Adds a developers' switch for the endless sale's options, on exactly while the container field
 * is set.
 */
using System.ComponentModel;

namespace LiveOps;

public sealed partial class DebugOptions
{
    private EndlessSaleOptions? m_endlessSaleOptions;

    [Category(EndlessSaleOptions.Category), DisplayName("Toggle Endless Sale")]
    public bool ToggleEndlessSale
    {
        get => m_endlessSaleOptions != null;
        set => ShowContainer(ref m_endlessSaleOptions, value);
    }
}
