using LiveOps.UI;

namespace GameTests;

public sealed class MessageTests : PlayerSession
{
    private static Label? Shown => Scenes.Kept.Roots.FirstOrDefault(static r => r.Name == "Messages")?.GetInChildren<Label>();

    [Fact]
    public void The_newest_text_shows_and_fades_also_while_the_game_stands_still()
    {
        Time.Scale = 0;
        MessagesManager.Instance.ShowToast("one");
        App.Run(1);
        MessagesManager.Instance.ShowToast("two");
        App.Run(2);
        Assert.Equal("two", Shown?.Text);
        App.Run(1.5f);
        Assert.Null(Shown);
    }

    [Fact]
    public void A_tooltip_goes_with_its_target_or_at_a_tap_beside_it()
    {
        var target = Ui.Picture("chest-red", 180);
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
}
