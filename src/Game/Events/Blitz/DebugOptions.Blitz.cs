/*
 * Switches the blitz's debug options on and off; the switch reads as on while m_blitzOptions is
 * set.
 */
using System.ComponentModel;

namespace LiveOps;

public sealed partial class DebugOptions
{
    private BlitzOptions? m_blitzOptions;

    [Category(BlitzOptions.Category), DisplayName("Toggle Blitz")]
    public bool ToggleBlitz
    {
        get => m_blitzOptions != null;
        set => ShowContainer(ref m_blitzOptions, value);
    }
}
