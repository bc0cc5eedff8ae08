using Runtime.UI;

namespace LiveOps.UI;

/// <summary>Announces a season of the battle pass, and leads to its panel.</summary>
public sealed class PopupBattlePassStart : AnimatedPanelController, ILeadsOn
{
    private readonly SimpleTextButton m_btnPlay = Theme.Button("", ButtonColor.Green, 560, 170).Named("Go");
    private Label m_txtTimeRemaining = null!;

    public JustButton PlayButton => m_btnPlay;
    /// <summary>Whether this showing ended with the play button, so that the pass's panel follows.</summary>
    public bool WasAccepted { get; private set; }

    private static BattlePassModel BattlePassModel => SaveDataCollection.Instance.battlePass;

    public static SceneObject Build()
    {
        var popup = new PopupBattlePassStart();
        var clock = Theme.Clock(280).At(12, -52).Follows(3);
        popup.m_txtTimeRemaining = clock.label;
        return BattlePassParts.Celebration(popup, LocalizationLiveOps.battle_pass, popup.m_btnPlay.Localize(LocalizationCommon.Play), [
            ShopParts.Goods("feature-pass", 360).At(0, 170).Follows(2),
            clock,
            // The tutorial's hand needs the room between the words and the button.
            BattlePassParts.Sentence().LocalizeLiveOps(LocalizationLiveOps.bp_start).At(0, -142),
        ]);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        m_btnPlay.Clicked += BtnPlay_Pressed;
        this.CloseWhen(static () => BattlePassModel.IsEventEnded);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        WasAccepted = false;
        m_txtTimeRemaining.CountDown(static () => BattlePassModel.data.timer.GetSecondsLeft());
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_booster_unlock_popup);
    }

    public void BtnPlay_Pressed()
    {
        WasAccepted = true;
        Back();
        HomeUIRoot.PanelHome?.ShowPanelBattlePass().Forget(ToString());
    }
}
