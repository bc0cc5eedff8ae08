/*
 * Adds a debug switch that reads as on while its options object exists; ShowContainer gets that
 * field by reference.
 */
using System.ComponentModel;

namespace LiveOps;

public sealed partial class DebugOptions
{
    private MagicCauldronOptions? m_magicCauldronOptions;

    [Category("Live Ops Module"), DisplayName("Toggle Magic Cauldron")]
    public bool ToggleMagicCauldron { get => m_magicCauldronOptions != null; set => ShowContainer(ref m_magicCauldronOptions, value); }
}
