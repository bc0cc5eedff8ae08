using Desktop.Services;
using Engine;
using LiveOps;
using Toolkit;

namespace Desktop.Store;

/// <summary>The card with which the store asks for money, here without taking any.</summary>
public static class TestStoreCard
{
    private const int AboveEverything = 20000;

    /// <summary>Shows the card, and completes with true if the player agreed. The Escape key cancels.</summary>
    public static async Task<bool> Ask(StoreProduct product)
    {
        using var still = new StillGame();
        var answer = new TaskCompletionSource<bool>();
        var cancel = Button("CANCEL", TestStoreTexts.Cancel, ButtonColor.Red, false);
        var card = Ui.Screen("Store", AboveEverything).With([
            Theme.Shade(),
            Theme.Frame(860, 860).With([
                Theme.Ribbon(TestStoreTexts.Title.Get(), 760).Top(-66),
                Ui.Text(product.Title, 64, TextStyle.Title).Top(170).FillWidth(80),
                Ui.Text(product.PriceText, 120, TextStyle.Reward).Top(280),
                Ui.Text(TestStoreTexts.Rehearsal.Get(), 42, TextStyle.Body).Top(470).Height(110).FillWidth(90),
                Button("PAY", TestStoreTexts.Pay, ButtonColor.Green, true).Bottom(90).Shift(-190, 0),
                cancel.Bottom(90).Shift(190, 0),
            ]),
        ]);
        card.KeepAcrossScenes();
        while (!answer.Task.IsCompleted)
        {
            if (Input.WentDown(Key.Escape)) cancel.Click();
            await Frames.Next();
        }
        card.Destroy();
        return answer.Task.Result;

        Vantle.UI.SimpleTextButton Button(string name, Phrase text, ButtonColor color, bool meaning)
        {
            var button = Theme.Button(text.Get(), color, 350, 140).Named(name);
            button.Clicked = () => answer.TrySetResult(meaning);
            return button;
        }
    }
}
