/*
 * Opens, uses and closes a themed popup three times through PanelRoot, with simulated taps and
 * time. The popup is registered as an asset built in code, and what is shown must behave like a
 * copy of it with its own state. The constructor registers the asset and places the Root panel
 * before a test pushes anything.
 */
using Runtime.UI;
using Toolkit;
using Vantle.UI;

namespace VantleTests;

public sealed class ThemeTests : IDisposable
{
    private sealed class Root : PanelRoot;

    private sealed class ShopPopup : AnimatedPanelController
    {
        public ImageWithTextLabel? Coins;
        public JustButton? Buy;
        public int Bought;

        protected override void OnCreated()
        {
            base.OnCreated();
            Buy!.Clicked += () => Coins!.label.Text = (++Bought).ToString();
        }

        public static ShopPopup Build()
        {
            var panel = new ShopPopup();
            return Theme.Popup(panel, "SHOP", 800, 900, [
                panel.Coins = Theme.Counter("icon-coin", "0").Top(160),
                panel.Buy = Theme.Button("BUY", ButtonColor.Amber).Bottom(120),
            ]);
        }
    }

    private readonly HeadlessApp _app = new();

    public ThemeTests()
    {
        Assets.Register(nameof(ShopPopup), () => ShopPopup.Build().Owner);
        Scenes.Active.Add(Ui.Screen("UI").With([Ui.Box("Root").With([new Root()])]));
    }

    public void Dispose() => _app.Dispose();

    [Fact]
    public void APopupWorksFromItsTemplateAgainAndAgain()
    {
        // Bought counts on from round to round, and the label must equal the round number. That
        // holds only if the same popup returns and its click handler is attached once.
        for (var round = 1; round < 4; round++)
        {
            var popup = PanelRoot.PushInternalPanel<ShopPopup>(typeof(Root))!;
            var frame = popup.Owner.Find("Frame")!;
            _app.Run(.1f);
            Assert.InRange(frame.Transform.LocalScale.X, .7f, 1.1f);
            _app.Tap("Close", allowOthers: true); // too early: it is still on its way
            _app.Run(.4f);
            Assert.True(popup.Displayed);
            _app.Tap("BUY");
            Assert.Equal(
                new { LabelText = round.ToString(), LocalScale = Vector3.One, Alpha = 1f },
                new { LabelText = popup.Coins!.label.Text, frame.Transform.LocalScale, popup.CanvasGroup.Alpha });
            _app.Tap("Close");
            // The popup must stop taking taps as soon as it starts to close, while it is
            // deactivated only after the closing animation.
            Assert.False(popup.CanvasGroup.BlocksPointer);
            _app.Run(.3f);
            Assert.False(popup.Owner.ActiveSelf);
        }
        // The registered template must be untouched by the three purchases made on the shown
        // popup.
        Assert.Equal(0, Assets.Load<ShopPopup>(nameof(ShopPopup))!.Bought);
    }
}
