using LiveOps.UI;

namespace Stages;

/// <summary>
/// What the player looks at before pressing Play: every feature once in a sitting, later only those that call with a dot or a green
/// label; and the ranking and the shop once in a sitting.
/// </summary>
internal sealed class HomeRound(HeadlessApp app, ScreenTapper tapper, Spender spender)
{
    /// <summary>Turns of the wheel that bring the end of the shop into view.</summary>
    private const int ShopLength = 12;
    private const float PageLoadTime = 3;

    private readonly Queue<string> _tabs = new(["tab-rank", "tab-shop"]);
    private readonly HashSet<string> _opened = [];
    private int _wheelTurns;

    /// <summary>Opens the next feature or page. False when all is seen.</summary>
    public bool OpenNext(List<Component> reachable)
    {
        if (reachable.Find(IsWorthATap) is { } button)
        {
            _opened.Add(FeatureOf(button)!.Name);
            tapper.Tap(button);
            return true;
        }
        if (!_tabs.TryDequeue(out var tab)) return false;
        app.Tap(tab, allowOthers: true);
        app.Run(PageLoadTime);
        return true;
    }

    /// <summary>Takes what another page than the main one offers, and then turns back.</summary>
    public void LookAtPage(SnapScrollPage.Tab page)
    {
        if (tapper.TakeInvitation()) return;
        var homeTab = app.Find("tab-home");
        var isCovered = Input.AllAt(homeTab.MiddlePixel()) is not [var top, ..] || top.GetInParents<Toggle>() == null;
        if (isCovered) tapper.Move();
        else if (Scenes.FindAll<Toggle>().Find(static tab => tab.Is<SnapScrollPage>() && tab.Shows("badge")) is { } calling)
            app.Tap(calling.Owner, allowOthers: true);
        else if (page == SnapScrollPage.Tab.Shop && _wheelTurns++ < ShopLength) app.Wheel(Screen.Size / 2, -3);
        else app.Tap(homeTab, allowOthers: true);
    }

    private bool IsWorthATap(Component button)
    {
        if (tapper.TapsOn(button) > 0 || FeatureOf(button) is not { } feature) return false;
        if (feature is SpecialOfferButton) return spender.WantsAnOffer;
        return !_opened.Contains(feature.Name) || feature.Shows("badge") || feature is UnlockableFeatureButton { Face.IsReady: true };
    }

    private static Component? FeatureOf(Component button) =>
        button.Owner.GetInParents<UnlockableFeatureButton>()
        ?? button.Owner.GetInParents<CollectionItemProgressBar>()
        ?? (Component?)button.Owner.GetInParents<SpecialOfferButton>();
}
