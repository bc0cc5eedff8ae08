/*
 * Builds the panel of the overlay and keeps it fitted to the screen. Lay puts the title bar and
 * the two columns together once, from labels and containers that exist as soon as the component
 * does. The containers start empty and are filled when a mode has been found. FitWindow then
 * rescales the finished panel as its size or the room around it changes.
 */
using System.Numerics;

namespace Pexa.Advertisement.Max;

public sealed partial class UnifiedAdCanvasDebugger
{
    private const int Order = 999;
    private const float LargestScale = 1.6f;

    /// <summary>From the screen's top left corner.</summary>
    public Vector2 panelPosition = new(10, -10);
    /// <summary>The width of one column.</summary>
    public float panelWidth = 520;

    private readonly Label _txtTitle = DebugUi.Text("Title", "DETECTING PROVIDER...", 32, bold: true).Tinted(DebugUi.Cyan);
    private readonly Label _txtInterstitialHeader = HeaderText(OverlayColumn.InterstitialTitle);
    private readonly Label _txtRewardedHeader = HeaderText(OverlayColumn.RewardedTitle);
    private readonly SceneObject _interstitialContent = Container("InterContent"), _rewardedContent = Container("RewContent");
    private readonly SceneObject _panel = DebugUi.List("DebugPanel", 10, new(10));

    private void Lay()
    {
        var showInterstitial = OverlayColumn.Button("ShowInterBtn", "SHOW INTERSTITIAL", ShowInterstitial, DebugUi.Green, 40);
        var showRewarded = OverlayColumn.Button("ShowRewBtn", "SHOW REWARDED", ShowRewarded, DebugUi.Green, 40);
        // At the default width of 520 the panel is 1060 wide. The sign of Y is turned because
        // panelPosition counts upwards while Top takes a distance downwards: -10 becomes 10.
        _panel.Width(panelWidth * 2 + 20).Pivot(0, 1).Left(panelPosition.X).Top(-panelPosition.Y).With(
            new Image { Color = new(0, 0, 0, .85f) },
            DebugUi.Row("TopBar", 0).With(_txtTitle.FlexibleWidth(), OverlayColumn.Button("CloseBtn", "CLOSE", Close, DebugUi.Red, 120)),
            DebugUi.Row("Columns", 10, Alignment.UpperLeft).With(
                Column("LeftCol", Header(OverlayColumn.InterstitialTitle, _txtInterstitialHeader), showInterstitial, _interstitialContent),
                Column("RightCol", Header(OverlayColumn.RewardedTitle, _txtRewardedHeader), showRewarded, _rewardedContent)));
        Owner.Add(_panel);
    }

    /// <summary>A window is wider than a phone: the small letters grow with it, as long as the whole panel stays in sight.</summary>
    private void FitWindow()
    {
        // The offset is taken off twice, so the far edges keep the same margin as the near ones.
        // At (10, -10), an area of 1280 x 720 leaves 1260 x 700.
        var room = Rect.Size - 2 * Vector2.Abs(panelPosition);
        // The tighter side decides. With that room, a panel of 1060 x 500 gets the smaller of 1.19
        // and 1.4, so 1.19; a panel of 1060 x 1000 shrinks to 0.7.
        var scale = Math.Min(Math.Min(room.X / _panel.Rect.Width, room.Y / _panel.Rect.Height), LargestScale);
        _panel.Rect.LocalScale = new(scale);
    }

    private static SceneObject Column(string name, SceneObject header, Button show, SceneObject content) =>
        DebugUi.List(name, 6).FlexibleWidth().With(header, show, content);

    private static SceneObject Header(string title, Label text) =>
        Ui.Box("Header_" + title, 1, 36).With(new Image { Color = DebugUi.Blue }, text.FillWidth(8));

    private static Label HeaderText(string title)
    {
        var text = DebugUi.Text("Text", "> " + title, 26, bold: true);
        text.Wrap = false;
        return text;
    }

    private static SceneObject Container(string name) => DebugUi.List(name, 6, new(8, 6, 8, 6));
}
