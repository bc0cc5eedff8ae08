namespace Runtime.UI;

/// <summary>Makes the panels of this folder known by their types, so that any code can open them.</summary>
public static class LevelPanels
{
    public static void Define()
    {
        Assets.Register(nameof(PanelWinEffect), PanelWinEffect.Build);
        Assets.Register(nameof(PanelWinReward), PanelWinReward.Build);
    }
}
