namespace LiveOps.UI;

/// <summary>Parts that the screens of the win-streak race share.</summary>
internal static class WinStreakParts
{
    public static string GrandPrize => $"{DataManager.Instance.RemoteConfig.lava_quest_config.value}";

    public static Image Sign(float width = 820) =>
        Theme.Sign("streak-sign", width: width).Localize(LocalizationCommon.Win_Streak_Race_Title);

    public static SceneObject Cook(float width) => Theme.Host(width, "streak-hero", "streak-hero-head");

    /// <summary>The basket of coins, 480 wide, with a banner for its amount.</summary>
    public static SceneObject Steamer(out Label amount)
    {
        var caption = Ui.Text("", 32, TextStyle.Gold).FillWidth(36).Shift(0, 38).Localize(LocalizationCommon.Grand_Prize);
        amount = Ui.Text("", 72, TextStyle.Reward).FillWidth(124, 40).Shift(0, -12);
        var banner = Ui.Picture("streak-banner").At(0, -88);
        banner.Owner.With([caption, Ui.Picture("icon-coin", 64).At(-102, -13), amount]);
        return Ui.Box("Steamer", 480, 360).With([Ui.Picture("streak-goal", 480), banner]);
    }

    /// <summary>The window of a popup: the cook behind the bowl, and what floats in it.</summary>
    public static SceneObject Kitchen(params ReadOnlySpan<UiPart> floating) => Ui.Box("Kitchen").With([
        Ui.Picture("streak-bg").Top(-300),
        Cook(560).Top(40),
        Ui.Picture("streak-bowl").Top(320),
        .. floating,
    ]);
}
