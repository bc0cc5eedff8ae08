/*
 * Adds a debug toggle for the battle pass's options, which counts as on while m_battlePassOptions
 * holds an object.
 */
using System.ComponentModel;

namespace LiveOps;

public sealed partial class DebugOptions
{
    private BattlePassOptions? m_battlePassOptions;

    [Category(BattlePassOptions.Category), DisplayName("Toggle Battle Pass")]
    public bool ToggleBattlePass
    {
        get => m_battlePassOptions != null;
        set => ShowContainer(ref m_battlePassOptions, value);
    }
}
