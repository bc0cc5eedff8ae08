using LiveOps.UI;

namespace GameTests;

public sealed class MessageTests : PlayerSession
{
    private static Label? Shown => Scenes.Kept.Roots.FirstOrDefault(static r => r.Name == "Messages")?.GetInChildren<Label>();

    [Fact]
    public void TheNewestTextShowsAndFadesAlsoWhileTheGameStandsStill()
    {
        Time.Scale = 0;
        MessagesManager.Instance.ShowToast("one");
        App.Run(1);
        var longer = string.Join(' ', Enumerable.Repeat("two", 30)); // stays no longer than a short one
        MessagesManager.Instance.ShowToast(longer);
        App.Run(3);
        Assert.Equal(longer, Shown?.Text);
        App.Run(1.5f);
        Assert.Null(Shown);
    }

    /// <summary>A purchase thanks first, and then shows its goods.</summary>
    [Fact]
    public void AToastKeepsAboveAPopupThatOpensAfterItInAnyWindow()
    {
        Stages.AtHome.Open(4);
        MessagesManager.Instance.ShowToast("one");
        App.Run(1);
        Panels.ShowPanelSetting();
        App.Run(1);

        var toast = Shown!.Owner.Parent!.Rect;
        var frame = Panels.TopPanel!.Owner.Find("Frame")!.Rect;
        Assert.InRange(frame.ToLocal(toast.Position).Y, (frame.Height + toast.Height) / 2, (1920 - toast.Height) / 2);

        var room = Screen.Height - WorldPoint.ScreenArea(toast).Y;
        App.Resize(1080, 2340);
        App.Step();
        Assert.Equal(room, Screen.Height - WorldPoint.ScreenArea(toast).Y, 1f);

        Panels.TopPanel.Back();
        App.Run(.6f);
        Assert.Null(Panels.TopPanel);
        Assert.Equal(room, Screen.Height - WorldPoint.ScreenArea(toast).Y, 1f); // who reads it does not have to follow it
    }

    [Fact]
    public void ATooltipGoesWithItsTargetOrAtATapBesideIt()
    {
        var target = Ui.Picture("coffer-gold", 180);
        Scenes.Active.Add(Ui.Screen("Screen").With(target));
        var tooltip = MessagesManager.Instance.ShowMessageInfoBox("words", target.Rect, upOrDown: true);
        App.Run(.5f);
        App.Tap("Tooltip");
        Assert.True(tooltip.Owner.ActiveSelf);
        App.Tap(new Vector2(20, 20));
        Assert.False(tooltip.Owner.ActiveSelf);

        MessagesManager.Instance.ShowMessageInfoBox("words", target.Rect, upOrDown: false);
        target.Owner.Destroy();
        App.Run(.1f);
        Assert.False(tooltip.Owner.ActiveSelf);
    }

    [Theory]
    [InlineData(3, -1, 3, 1), InlineData(4, -1, 2, 2), InlineData(6, -1, 3, 2), InlineData(7, -1, 4, 2),
        InlineData(4, 4, 4, 1), InlineData(0, -1, 0, 0)]
    public void RewardsStandAsEvenlyAsTheyCan(int count, int wantedColumns, int columns, int rows)
    {
        var coins = new LiveOps.Config.RewardConfig(LiveOps.IDs.RwType.r_Currency, LiveOps.IDs.c_Coin, 5);
        MessagesManager.Instance.ShowRewardsInfoBox([.. Enumerable.Repeat(coins, 8)], null, upOrDown: true);
        MessagesManager.Instance.ShowRewardsInfoBox([.. Enumerable.Repeat(coins, count)], null, upOrDown: true, pColCount: wantedColumns);
        var lines = MessagesManager.Instance.Owner.GetAllInChildren<Vantle.UI.ImageWithTextLabel>()
            .GroupBy(static e => e.Rect.AnchoredPosition.Y).ToList();
        Assert.Equal((columns, rows), (lines.FirstOrDefault()?.Count() ?? 0, lines.Count));
    }
}
