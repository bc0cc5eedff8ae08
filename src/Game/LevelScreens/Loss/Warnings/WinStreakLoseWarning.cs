namespace Runtime.UI;

/// <summary>The win streak: the player watches it drain.</summary>
public sealed class WinStreakLoseWarning : LoseWarning
{
    private const int Steps = 3;
    private readonly ProgressBar m_winStreakProgressBar = Theme.Bar(600, 64);

    public static WinStreakLoseWarning Build()
    {
        var warning = new WinStreakLoseWarning();
        warning.Lay("Win streak", [
            Ui.Picture("event-streak", 220).Top(10),
            warning.m_winStreakProgressBar.Top(250),
            Ui.Text("", 46).Width(560).Height(64).Top(250).Localize(LevelTexts.WinStreak),
            Sentence().Localize(LocalizationCommon.Lose_Warning_Currency_1),
        ]);
        return warning;
    }

    public override bool CanShow => Data.IsWinStreakActive && Data.PlayerData.winStreak > 0;

    protected override void Refresh() => m_winStreakProgressBar.FillAmount = Math.Min(Data.PlayerData.winStreak, Steps) / (float)Steps;

    protected override async Task AfterShowingAsync()
    {
        await Frames.UnscaledSeconds(.2f, Owner.DestroyToken);
        var full = m_winStreakProgressBar.FillAmount;
        await Tween.Share(Math.Clamp(full, .2f, .5f), share => m_winStreakProgressBar.FillAmount = full * (1 - share))
            .SetEase(Ease.OutQuad).SetUnscaled().SetTarget(Owner);
    }
}
