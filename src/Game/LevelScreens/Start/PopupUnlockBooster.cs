/*
 * Presents an unlocked booster through a BoosterPicture and raises an event once the popup is
 * closed. SetBoosterType has to follow Build before the showing ends, as it feeds the picture, the
 * screen report and the event's argument. The claim button takes the path of the back button,
 * which is hidden here, and auto play is given Back as its answer.
 */
namespace Runtime.UI;

/// <summary>Presents a booster that has just been unlocked.</summary>
public sealed class PopupUnlockBooster : AnimatedPanelController, IKeepInGameBannerVisible
{
    private readonly BoosterPicture _picture = BoosterPicture.Build(named: true);
    private readonly SimpleTextButton _claimButton = Theme.Button("", width: 520, height: 164).Named("Claim")
        .Localize(LocalizationCommon.Play);
    private IDs.Booster _currentType;

    /// <summary>Called once when it closes, and forgotten then.</summary>
    public event Action<IDs.Booster>? OnUnlockPanelClosed;

    public static SceneObject Build()
    {
        var popup = new PopupUnlockBooster();
        Theme.Popup(popup, "", 900, 1040, [
            Ui.Picture("light-pool", 760, 520).Top(110),
            popup._picture.Top(170).Follows(2),
            popup._claimButton.Bottom(100).Follows(3),
        ]).LocalizeTitle(LocalizationCommon.Booster_Unlocked).WithBear("happy");
        popup.btnBack!.SetActive(false);
        Theme.Rays(1500).Owner.SetParent(popup.Owner);
        // Brings the rays, just attached as the last child, to the first place, so that they lie
        // behind the card.
        popup.Owner.Children[^1].SetAsFirstSibling();
        return popup.Owner;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _claimButton.Clicked += OnClaimButtonClicked;
    }

    private void OnClaimButtonClicked() => BtnBack_Pressed();

    /// <summary>Sets the booster to present. Call it right after opening the popup.</summary>
    public void SetBoosterType(IDs.Booster type)
    {
        _currentType = type;
        _picture.Show(type);
    }

    /// <summary>
    /// Undefined values are caught before the switch, which has no default arm. A defined value
    /// without an arm would throw, so a new booster needs its own line here.
    /// </summary>
    private string BoosterName => !Enum.IsDefined(_currentType) ? "Unknown Booster" : _currentType switch
    {
        IDs.Booster.b_Tray => "Plate",
        IDs.Booster.b_Magnet => "Shovel",
        IDs.Booster.b_ShoppingCart => "Fridge",
        IDs.Booster.b_Shuffle => "Shuffle",
    };

    protected override void BeforeShowing()
    {
        base.BeforeShowing();
        this.AnswerOnAutoPlay(Back);
    }

    protected override void AfterShowing()
    {
        base.AfterShowing();
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_booster_unlock_popup);
        // Reads the type set after opening: b_Magnet is reported as "Unlock Shovel Booster".
        Analytics.Tracker.LogScreen($"Unlock {BoosterName} Booster");
    }

    public override void Back()
    {
        // Ignores calls while the popup is moving, so the subscribers aren't told before a closing
        // has really begun.
        if (Transiting) return;
        base.Back();
        var closed = OnUnlockPanelClosed;
        // Emptied before the call, so a handler that leads back here isn't invoked twice, and one
        // added during the call stays for the next closing.
        OnUnlockPanelClosed = null;
        closed?.Invoke(_currentType);
    }
}
