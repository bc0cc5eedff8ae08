/*
 * Ties the battle pass to the home screen. The properties read the model afresh on each call, so
 * levels and states follow the current data. Define registers a builder for each screen part, and
 * the home callbacks pass on to PanelHome, which enters, checks and leaves the pass.
 */
using LiveOps.UI;

namespace LiveOps;

/// <summary>The battle pass at home.</summary>
public sealed class BattlePassFeature : HomeFeature
{
    public override LiveOpsFeature Id => LiveOpsFeature.BattlePass;
    public override string Title => LocalizationLiveOps.Get(LocalizationLiveOps.battle_pass);
    public override LiveOpsOperationConfig Operation => Model.BPRemoteCfg;
    public override int TeaseLevel => Model.TeaseLevel;
    public override int UnlockLevel => Model.UnlockLevel;
    public override bool IsEnabled => Model.IsEnabled;
    public override bool IsActivated => Model.IsEventActivated;
    /// <summary>
    /// Needs both the level and time left on the countdown; at 0 seconds the teaser ends.
    /// </summary>
    public override bool IsTeased => Level >= TeaseLevel && Model.EndCountdown > 0;
    public override string Button => nameof(BattlePassButton);
    public override int ButtonIndex => 0;
    public override string DebugOption => nameof(DebugOptions.ToggleBattlePass);

    private static BattlePassModel Model => Data.DataCollection.battlePass;

    public override void Define()
    {
        // The keys are the type names because BattlePassAssets loads its templates by
        // typeof(T).Name; a key that differs would not be found.
        Assets.Register(nameof(BattlePassButton), BattlePassButton.Build);
        Assets.Register(nameof(BattlePassOffer), BattlePassOffer.Build);
        Assets.Register(nameof(PanelBattlePass), PanelBattlePass.Build);
        Assets.Register(nameof(PopupBattlePassStart), PopupBattlePassStart.Build);
        Assets.Register(nameof(PopupBattlePassEnd), PopupBattlePassEnd.Build);
        Assets.Register(nameof(PopupBattlePassSale), PopupBattlePassSale.Build);
        Assets.Register(nameof(PopupBattlePassActivate), PopupBattlePassActivate.Build);
        Assets.Register(nameof(BattlePassAssets), static () => new BattlePassAssets());
    }

    public override void OnHomeCreated(PanelHome panels) => panels.EnterBattlePass();
    /// <summary>
    /// Not awaited, so home does not wait for the check to end.
    /// </summary>
    public override void OnHomeReady(PanelHome panels) => panels.CheckBattlePass().Forget(nameof(BattlePassFeature));
    public override void OnHomeLeft(PanelHome panels) => panels.LeaveBattlePass();
}
