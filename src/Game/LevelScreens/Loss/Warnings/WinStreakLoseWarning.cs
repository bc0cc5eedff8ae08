namespace Runtime.UI;

/// <summary>The win streak, as a part of a warning: the player watches it drain.</summary>
public sealed class WinStreakLoseWarning : LoseWarning
{
    private const int Steps = 3;
    private readonly ProgressBar m_winStreakProgressBar = Theme.Bar(600, 64);

    /// <summary>Lies over the beginning of the bar.</summary>
    public Image Picture { get; } = Ui.Picture("event-streak", 116);

    public static WinStreakLoseWarning Build()
    {
        var warning = new WinStreakLoseWarning();
        Ui.Box("Win streak", 600, 64).With([
            warning,
            warning.m_winStreakProgressBar,
            Ui.Text("", 46).Width(460).Height(64).Shift(20, 0).Localize(LevelTexts.WinStreak),
            warning.Picture.Left(-44).Shift(0, 12),
        ]);
        return warning;
    }

    public override bool CanShow => Data.IsWinStreakActive && Data.PlayerData.winStreak > 0;

    /// <summary>The bar is full again before the warning appears.</summary>
    protected override void OnEnabled() => Refresh();

    protected override void Refresh() => m_winStreakProgressBar.FillAmount = Math.Min(Data.PlayerData.winStreak, Steps) / (float)Steps;

    protected override async Task AfterShowingAsync()
    {
        await Frames.UnscaledSeconds(.2f, Owner.DestroyToken);
        var full = m_winStreakProgressBar.FillAmount;
        await Tween.Share(Math.Clamp(full, .2f, .5f), share => m_winStreakProgressBar.FillAmount = full * (1 - share))
            .SetEase(Ease.OutQuad).SetUnscaled().SetTarget(Owner);
    }
}
