using Desktop.Ads;
using LiveOps.UI;
using LiveOps;
using Runtime.UI;
using Vantle.UI;

namespace Stages;

/// <summary>
/// Finds its way through any screen as a player does who does not know it: green buttons first, then the way out, then a tap
/// anywhere. It knows buttons by their looks alone, so a new screen needs no change here.
/// </summary>
internal sealed class ScreenTapper(HeadlessApp app)
{
    /// <summary>How often the same green button is tried before the player looks for the way out.</summary>
    private const int Patience = 3;

    private readonly Dictionary<int, int> _taps = [];
    private int _blindTaps;

    public bool WatchesVideos { get; set; }
    /// <summary>True lets the next price be tapped.</summary>
    public bool WantsToPay { get; set; }
    /// <summary>True lets the next continue be bought for coins.</summary>
    public bool WantsToContinue { get; set; }

    /// <summary>The topmost open panel of any root, or null.</summary>
    public static PanelController? TopPanel =>
        Scenes.FindAll<PanelRoot>().Select(static root => root.GetHighestPanel()).OfType<PanelController>().LastOrDefault();

    /// <summary>Begins a new visit, in which every button is worth trying again.</summary>
    public void Forget() => _taps.Clear();

    /// <summary>The buttons that a tap at their middle would reach now.</summary>
    public static List<Button> Reachable() => Scenes.FindAll<Button>().FindAll(static button =>
        button is { IsActiveAndEnabled: true, IsInteractable: true } and not TesterDoor
        && Input.AllAt(button.Owner.MiddlePixel()) is [var top, ..] && top.GetInParents<Button>() == button);

    public int TapsOn(Button button) => _taps.GetValueOrDefault(button.InstanceId);

    public void Tap(Button button)
    {
        _taps[button.InstanceId] = TapsOn(button) + 1;
        app.Tap(button.Owner, allowOthers: true);
    }

    /// <summary>Makes one move on whatever is shown.</summary>
    public void Move()
    {
        if (Scenes.FindFirst<TestAdScreen>() != null) app.Run(6);
        if (Scenes.FindFirst<TextField>() is { Text: "" } field)
        {
            app.Tap(field, allowOthers: true);
            app.TypeText("Robin");
        }
        var buttons = Reachable().FindAll(IsAcceptable);
        var next = buttons.Where(b => IsInviting(b) && TapsOn(b) < Patience).OrderBy(TapsOn)
            .ThenBy(static b => !IsVideo(b)).FirstOrDefault()
            ?? buttons.Where(b => TapsOn(b) < Patience * 2).OrderBy(static b => !Shows(b, "icon-close")).ThenBy(TapsOn).FirstOrDefault();
        if (next == null)
        {
            TapBlindly();
            return;
        }
        if (IsPrice(next)) WantsToPay = false;
        if (IsForCoins(next)) WantsToContinue = false;
        Tap(next);
    }

    private void TapBlindly()
    {
        if (++_blindTaps % 8 == 0) Forget();
        if (_blindTaps % 4 == 0) app.PressKey(Key.Escape);
        else app.Tap(Screen.Size * new Vector2(.5f, .6f));
    }

    private bool IsAcceptable(Button button)
    {
        if (IsPrice(button)) return WantsToPay;
        if (IsVideo(button)) return WatchesVideos;
        return !IsForCoins(button) || (WantsToContinue && button.Owner.GetInParents<PopupContinue>() != null);
    }

    private static bool IsInviting(Button button) => Shows(button, "btn-green") || Shows(button, "btn-amber");
    private static bool IsVideo(Button button) => Shows(button, "icon-video");
    private static bool IsPrice(Button button) => button.Owner.GetAllInChildren<Label>().Exists(static label => label.Text.Contains('$'));
    private static bool IsForCoins(Button button) => Shows(button, "icon-coin") && button.Owner.GetInParents<BuyWithCoinPanel>() != null;

    private static bool Shows(Button button, string art) =>
        button.Owner.GetAllInChildren<Image>().Exists(image => image.Sprite?.Name == art);
}
