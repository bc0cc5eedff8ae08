using Desktop.Ads;
using Vantle.UI;

namespace Stages;

/// <summary>
/// Finds its way through any screen as a player does who does not know it: green buttons first, then the way out, then a tap
/// anywhere. It knows buttons by their looks alone, so a new screen needs no change here.
/// </summary>
internal sealed class ScreenTapper(HeadlessApp app, Spender spender)
{
    /// <summary>How often the same green button is tried before the player looks for the way out.</summary>
    private const int Patience = 3;
    private const float VideoLength = 6;
    private const int BlindTapsBeforeRetrying = 8;
    /// <summary>Seconds that the player looks at a new screen before closing it: a prize may show only when a race has been driven.</summary>
    private const float Curiosity = 2;

    private readonly Dictionary<int, int> _taps = [];
    private (PanelController? Panel, double Since) _view;
    private int _blindTaps;

    /// <summary>The topmost open panel of any root, or null.</summary>
    public static PanelController? TopPanel =>
        Scenes.FindAll<PanelRoot>().Select(static root => root.GetHighestPanel()).OfType<PanelController>().LastOrDefault();

    /// <summary>Begins a new visit, in which every button is worth trying again.</summary>
    public void Forget() => _taps.Clear();

    public int TapsOn(Component button) => _taps.GetValueOrDefault(button.InstanceId);

    public void Tap(Component button)
    {
        _taps[button.InstanceId] = TapsOn(button) + 1;
        spender.NoteTap(button);
        app.Tap(button.Owner, allowOthers: true);
    }

    /// <summary>Makes one move on whatever is shown.</summary>
    public void Move()
    {
        if (TakeInvitation()) return;
        var next = Acceptable().Where(button => TapsOn(button) < Patience * 2)
            .OrderBy(static button => !button.IsWayOut()).ThenBy(TapsOn).FirstOrDefault();
        if (next == null) TapBlindly();
        else if (!next.IsWayOut() || HasSeenEnough()) Tap(next);
    }

    /// <summary>Makes the move of a player who only wants the screen gone.</summary>
    public void Dismiss()
    {
        if (Acceptable().Find(button => button.IsWayOut() && TapsOn(button) < Patience) is { } wayOut) Tap(wayOut);
        else Move();
    }

    /// <summary>Taps a green or amber button, a video before the others. False when there is none.</summary>
    public bool TakeInvitation()
    {
        if (Scenes.FindFirst<TestAdScreen>() != null)
        {
            app.Run(VideoLength);
            return false;
        }
        if (Scenes.FindFirst<TextField>() is { Text: "" } field)
        {
            app.Tap(field, allowOthers: true);
            app.TypeText("Robin");
        }
        var next = Acceptable().Where(button => button.IsInviting() && TapsOn(button) < Patience)
            .OrderBy(TapsOn).ThenBy(static button => !button.IsVideo()).FirstOrDefault();
        if (next != null) Tap(next);
        return next != null;
    }

    private bool HasSeenEnough()
    {
        if (_view.Panel != TopPanel) _view = (TopPanel, Time.RealNow);
        return Time.RealNow >= _view.Since + Curiosity;
    }

    private List<Component> Acceptable() => ButtonLooks.Reachable().FindAll(spender.Accepts);

    private void TapBlindly()
    {
        if (++_blindTaps % BlindTapsBeforeRetrying == 0) Forget();
        app.Tap(Screen.Size * new Vector2(.5f, .6f));
    }
}
