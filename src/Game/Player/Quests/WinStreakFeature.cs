using LiveOps.UI;

namespace LiveOps;

/// <summary>Levels won in a row, which help at the start of the next one. The popup behind the play button shows them.</summary>
public sealed class WinStreakFeature : HomeFeature
{
    public override LiveOpsFeature Id => LiveOpsFeature.WinStreak;
    public override LiveOpsOperationConfig Operation => Data.QuestsModel.WinStreakRemoteConfig;
    public override int UnlockLevel => Data.QuestsModel.WinStreakUnlockLevel;
    public override bool IsTeased => Level >= Data.QuestsModel.WinStreakTeaseLevel;
    public override string DebugOption => nameof(DebugOptions.WinLevel);

    public override SceneObject GetEntrance(HomeUIRoot home) => home.PageMain.PlayButton.Owner;
}
