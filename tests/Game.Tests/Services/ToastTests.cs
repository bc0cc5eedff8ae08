/*
 * Shows two toasts while the time scale is 0, so they can fade only by unscaled time.
 */
using Engine;
using LiveOps.UI;

namespace GameTests;

public sealed class ToastTests : PlayerSession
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
        // The second text is now 3.5 seconds old; at 2 seconds it was still there.
        App.Run(1.5f);
        Assert.Null(Shown);
    }
}
