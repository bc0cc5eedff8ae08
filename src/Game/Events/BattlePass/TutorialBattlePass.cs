using System.Collections;

namespace LiveOps.UI;

/// <summary>
/// The first visit of a season: the start popup, the rules, a ride up the ladder, the first free claim and the sale. It ends early when a
/// screen does not come, the player closes the start popup, or the season runs out.
/// </summary>
public sealed class TutorialBattlePass() : ChainTutorial(TutorialId.TutBattlePass)
{
    private const float SecondsForAScreen = 3;
    private const float RideSeconds = 4;

    private static readonly string[] s_panels =
        [nameof(PopupBattlePassStart), nameof(PanelBattlePass), nameof(PopupBattlePassSale), nameof(PopupBattlePassActivate)];

    private static PanelHome PanelHome => HomeUIRoot.PanelHome!;
    private static BattlePassModel Model => SaveDataCollection.battlePass;

    public override bool ValidateCondition() => Model.IsEventActivated && !Model.data.HasClaims;

    public override IEnumerator IEProcess()
    {
        var home = PanelHome;
        PanelBattlePass? toured = null;
        try
        {
            if (Model.data.HasClaims) yield break;
            yield return Pause.While(() => home.IsBusy() || TweenFXManager.Instance is { Processing: true });
            home.AddTutorialPanels(s_panels);
            yield return IEAnnounce();
            toured = FindShown<PanelBattlePass>();
            if (toured != null) yield return IETour(toured);
        }
        finally
        {
            home.RemoveTutorialPanels(s_panels);
            Stopped = true;
            if (toured.IsAlive()) Hold(toured, false);
        }
    }

    private static IEnumerator IEAnnounce()
    {
        var showing = PanelHome.ShowPopupBattlePassStart();
        yield return IEWaitFor(() => showing.IsCompleted, _LockControl: true);
        if (showing.Result is not { } popup) yield break;
        yield return IEWaitForScreen(() => !popup.Transiting);
        yield return IEPointAt(popup.PlayButton.Rect, PointerDirection.Top, popup.PlayButton, () => !popup.Displayed);
        if (popup.WasAccepted) yield return IEWaitForScreen(static () => FindShown<PanelBattlePass>() != null);
    }

    private static IEnumerator IETour(PanelBattlePass panel)
    {
        Hold(panel, true);
        yield return IEWaitForScreen(() => panel.GetLevelView(1) != null);
        if (panel.GetLevelView(1) is not { } first) yield break;
        panel.ScrollRect.Position = Vector2.Zero;
        yield return IEWaitForScreen(() => !panel.Transiting);
        panel.ShowPopupBattlePassIntro();
        yield return Pause.While(() => panel.PopupIntroduction.Displayed);
        if (!Model.IsEventActivated) yield break;

        var bank = panel.BonusBank.Scale(1).Transform;
        var ride = Sequence.Create()
            .Append(bank.TweenScale(1.1f, .5f).SetEase(Ease.OutQuad))
            .Append(bank.TweenScale(1, .5f).SetEase(Ease.OutBack))
            .AppendInterval(.1f)
            .Append(Tween.Share(RideSeconds, share => panel.ScrollRect.Position = new(0, share)).SetEase(Ease.OutQuad))
            .SetTarget(panel.Owner);
        yield return IEWaitFor(() => !ride.IsActive || !Model.IsEventActivated, _LockControl: true);

        var free = first.FreeCell;
        var paid = first.PremiumCell;
        yield return IEPointAt(free.Rect, PointerDirection.Bottom, free.ClaimButton, () => !IsFreeRewardWaiting(first.Level));
        var isTapped = false;
        paid.PreviewButton.Clicked += () => isTapped = true;
        // Only rung 1 leads to the sale. A ladder that begins with another number shows the chest's goods instead.
        yield return IEPointAt(paid.Rect, PointerDirection.Left, paid.PreviewButton,
            () => IsSaleShown() || !Model.IsOnSale || Model.IsLastDay || (isTapped && first.Level != 1));
        Hold(panel, false);
        yield return Pause.While(IsSaleShown);
    }

    /// <summary>
    /// Lets the player tap nothing but the target, until that has had its effect or the season is over. A clock that is set may bring
    /// another season, in which the target's button is gone: then nothing is left to wait for.
    /// </summary>
    private static IEnumerator IEPointAt(UiRect target, PointerDirection side, Button button, Func<bool> isDone)
    {
        if (IsOver()) yield break;
        TutorialsMgr.FocusTo(target);
        TutorialsMgr.PointTo(target, side);
        yield return Pause.Until(IsOver);
        TutorialsMgr.DeactivateFocus();
        TutorialsMgr.HidePointer();

        bool IsOver() => isDone() || !button.IsActiveAndEnabled || !Model.IsEventActivated;
    }

    /// <summary>Swallows taps until a screen is there, and gives up when it does not come.</summary>
    private static IEnumerator IEWaitForScreen(Func<bool> isThere)
    {
        var giveUpAt = Time.UnscaledNow + SecondsForAScreen;
        return IEWaitFor(() => isThere() || Time.UnscaledNow >= giveUpAt, _LockControl: true);
    }

    private static bool IsFreeRewardWaiting(int level) =>
        Model.CanClaimFree(level) && Model.GetRewardsForLevel(level, premium: false) is { Length: > 0 };

    private static bool IsSaleShown() => FindShown<PopupBattlePassSale>() != null;

    private static T? FindShown<T>() where T : PanelController =>
        PanelHome.Panels.OfType<T>().FirstOrDefault(static panel => panel.Displayed);

    private static void Hold(PanelBattlePass panel, bool held)
    {
        panel.Lock(held);
        panel.ScrollRect.Enabled = !held;
    }
}
