using LiveOps.Data;
using Runtime.UI;

namespace Runtime.Gameplay.Manager;

/// <summary>Going on after a lost level.</summary>
public sealed partial class GameDirector
{
    /// <summary>What the next continue gives.</summary>
    public ContinueType CurrentLevelContinueType { get; private set; }
    public ContinueSource CurrentContinueSource { get; private set; }

    /// <summary>The screen that sold the continue says how it was paid.</summary>
    public void SetContinueSource(ContinueSource pSource) => CurrentContinueSource = pSource;

    private void UpdateLevelContinueType() => CurrentLevelContinueType =
        BoxesContainer.IsFullSlot ? ContinueType.ClearTrays
        : DataManager.Instance.RemoteConfig.EnableClear3ItemsAfterRevive.Enabled ? ContinueType.AddBoxAndClear3
        : ContinueType.AddBox;
}
