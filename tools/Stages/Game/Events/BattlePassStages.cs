/*
 * Shows the battle pass from its teaser to its end, at chosen rungs. Most stages go through
 * AtRung, which prepares the saved data with Reach and then opens a panel or popup at home. Those
 * that need the tutorial use Start alone, which begins the season without progress. Reach itself
 * calls Start first and builds on it.
 */
using LiveOps.Data;
using LiveOps.UI;
using Runtime.UI;

namespace Stages;

/// <summary>The battle pass through a season.</summary>
[Stages]
public static class BattlePassStages
{
    public const int Level = 26;
    private const int LastRung = 30;

    /// <summary>
    /// Looked up at each use, as the home screen must exist by then; AtRung reads it only when
    /// there is something to open.
    /// </summary>
    private static PanelHome Panels => HomeUIRoot.PanelHome!;
    private static BattlePassModel Pass => SaveDataCollection.Instance.battlePass;

    public static Stage Teased => AtHome.Stage(Level - 2, arrange: Start);
    /// <summary>
    /// With null nothing is opened, so the home screen itself is what one sees.
    /// </summary>
    public static Stage Button => AtRung(3, null);
    public static Stage Tutorial => AtHome.Stage(Level, arrange: Start, lookAfter: 3.5f);
    /// <summary>The tutorial points at the first gift that the pass adds.</summary>
    public static Stage SecondColumn => AtHome.Stage(
        Level, static _ => WalkToTheSecondColumn().Forget(nameof(BattlePassStages)), Start, lookAfter: 20);
    public static Stage Ladder => AtRung(3, static panels => panels.ShowPanelBattlePass());
    public static Stage Bank => AtRung(LastRung - 1, static panels => panels.ShowPanelBattlePass());
    public static Stage Sale => AtRung(3, static panels => panels.ShowPopupBattlePassSale(addToQueue: false, null));
    /// <summary>Two steps cannot be skipped any more.</summary>
    public static Stage SaleNearTheEnd =>
        AtRung(LastRung - 1, static panels => panels.ShowPopupBattlePassSale(addToQueue: false, null));
    public static Stage Bought => AtRung(3, static panels => panels.ShowPopupBattlePassActive(Pass.UnlockPremium(0)!));
    public static Stage Ended => AtRung(3, static panels => panels.ShowPopupBattlePassEnd());
    /// <summary>
    /// The introduction belongs to the panel, so the panel has to be open first.
    /// </summary>
    public static Stage Rules => AtRung(3, static async panels => (await panels.ShowPanelBattlePass())!.ShowPopupBattlePassIntro());
    public static Stage UnderLives => AtRung(3, static panels => Task.FromResult(panels.Open<PopupBuyLive>()));

    /// <summary>
    /// The season must have started before the level is reported as lost, so that the losing screen
    /// finds a running pass.
    /// </summary>
    public static Stage UnderALostLevel => LevelScreenStages.At(48, static hub =>
    {
        Start(DataManager.Instance);
        hub.GameEnded!(false);
    }, lookAfter: 1.5f);

    /// <summary>Gold runs down six rungs.</summary>
    public static Stage Climb => AtRung(2, static async panels =>
    {
        var panel = (await panels.ShowPanelBattlePass())!;
        // The panel has to be open at rung 2 when the level jumps to 8, or there would be no
        // change for it to play.
        panel.After(.6f, static () => Pass.SetBattlePassToLevel(8));
    });

    public static Stage FillingBank => BoughtBank(95);
    public static Stage FullBank => BoughtBank(100);

    /// <summary>Starts the season, as the remote values do in the game, and keeps the offers from popping up.</summary>
    public static void Start(DataManager data)
    {
        OfferStages.KeepQuiet(data);
        data.DataCollection.battlePass.OnRemoteConfigFetched();
        // Zero stands for a panel that has not shown itself yet. Reach overwrites it afterwards
        // with today.
        Pass.data.lastTimeAutoShowed = 0;
    }

    /// <summary>A player who is past the tutorial, and has seen the panel today.</summary>
    public static void Reach(DataManager data, int rung)
    {
        Start(data);
        Pass.SetBattlePassToLevel(rung);
        Pass.AddXP(1);
        // Leaves the newest gifts unclaimed: rung 3 claims only level 1, and rung 29 claims 1 to
        // 27. Max keeps the count at 1 or more, so rung 2 also claims level 1.
        Pass.data.claimedFreeLevels.AddRange(Enumerable.Range(1, Math.Max(1, rung - 2)));
        // Has to come after Start, which sets this field to 0. It holds the start of the local
        // day, not of the UTC day.
        Pass.data.lastTimeAutoShowed = Vantle.TimeExtension.ToUnixTimestampInt(Vantle.TimeHelper.GetNow(utcTime: false).Date);
    }

    private static async Task WalkToTheSecondColumn()
    {
        await Frames.Until(static () => Scenes.FindFirst<PopupBattlePassStart>() is { Displayed: true, Transiting: false });
        Scenes.FindFirst<PopupBattlePassStart>()!.PlayButton.Click();
        // Waits for the introduction to be shown and locked before waiting for the lock to go.
        // With the second wait alone, an introduction that is not locked yet would pass at once,
        // and Back would come too early.
        await Frames.Until(static () => Scenes.FindFirst<PanelBattlePass>() is { PopupIntroduction: { Displayed: true, IsLocked: true } });
        await Frames.Until(static () => !Scenes.FindFirst<PanelBattlePass>()!.PopupIntroduction.IsLocked);
        Scenes.FindFirst<PanelBattlePass>()!.PopupIntroduction.Back();
        await Frames.Seconds(6);
        Pass.ClaimLevel(1, premium: false);
    }

    /// <summary>
    /// The bonus comes on top of the 1 XP that Reach adds, and only after the last rung is reached
    /// and the premium pass unlocked.
    /// </summary>
    private static Stage BoughtBank(int bonusXP) => AtRung(LastRung, panels =>
    {
        Pass.UnlockPremium(0);
        Pass.AddXP(bonusXP);
        return panels.ShowPanelBattlePass();
    });

    private static Stage AtRung(int rung, Func<PanelHome, Task>? open) =>
        AtHome.Stage(Level, _ => open?.Invoke(Panels).Forget(nameof(BattlePassStages)), data => Reach(data, rung), lookAfter: 2.5f);
}
