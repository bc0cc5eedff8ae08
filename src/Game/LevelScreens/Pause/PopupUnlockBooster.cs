/*
 * Shows the icon, name and description of a newly unlocked booster and tells its subscribers when
 * the player is done with it. After Build, SetBoosterType has to be called before the popup has
 * finished showing, because the screen report and the closing event both use the stored type. The
 * claim button, the back handling and auto play are ways to close it, and the event is raised in
 * Back.
 */
using LiveOps;
using LiveOps.Config;
using LiveOps.Data;

namespace Runtime.UI;

/// <summary>Presents a booster that has just been unlocked.</summary>
public sealed class PopupUnlockBooster : AnimatedPanelController
{
    private readonly Image _icon = Ui.Picture("icon-tray", 300);
    private readonly Label _name = Ui.Text("", 76, TextStyle.Gold), _description = Ui.Text("", 46, TextStyle.Body);
    private readonly SimpleTextButton _claimButton = Theme.Button("", width: 520, height: 164).Named("Claim").Localize(LocalizationCommon.Claim);
    private IDs.Booster _currentType;

    /// <summary>Called once when it closes, and forgotten then.</summary>
    public event Action<IDs.Booster>? OnUnlockPanelClosed;

    /// <summary>Where the booster is seen.</summary>
    public UiRect Prize => _icon.Rect;

    public static SceneObject Build()
    {
        var popup = new PopupUnlockBooster();
        popup._icon.Owner.Add(new IdlePulse { Strength = .08f });
        Theme.Popup(popup, "", 900, 1040, [
            Ui.Picture("light-pool", 760, 520).Top(110),
            Ui.Box("Prize", 300, 300).With([popup._icon]).Top(170).Follows(2),
            popup._name.Top(496),
            popup._description.Height(120).FillWidth(60).Top(610),
            popup._claimButton.Bottom(100).Follows(3),
        ]).LocalizeTitle(LocalizationCommon.Booster_Unlocked).WithBear("happy");
        // The back button is hidden, so the claim button takes over its handler in OnCreated.
        popup.btnBack!.SetActive(false);
        Theme.Rays(1500).Owner.SetParent(popup.Owner);
        // The rays were attached last, so they are the last child here. Moving them to the front
        // of the list puts them behind the card instead of over it.
        popup.Owner.Children[^1].SetAsFirstSibling();
        return popup.Owner;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _claimButton.Clicked += BtnBack_Pressed;
    }

    /// <summary>Right after it was opened.</summary>
    public void SetBoosterType(IDs.Booster type)
    {
        _currentType = type;
        _icon.Sprite = AssetsCollection.Instance.GetBoosterIcon(type);
        // The last arm serves b_Shuffle and also any value not named above, so the labels are
        // never left without a text.
        var (name, description) = type switch
        {
            IDs.Booster.b_Tray => (LocalizationCommon.Plate, LocalizationCommon.Plate_description),
            IDs.Booster.b_Magnet => (LocalizationCommon.Shovel, LocalizationCommon.Shovel_description),
            IDs.Booster.b_ShoppingCart => (LocalizationCommon.Fridge, LocalizationCommon.Fridge_description),
            _ => (LocalizationCommon.Shuffle, LocalizationCommon.Shuffle_description),
        };
        _name.Text = LocalizationCommon.Get(name);
        _description.Text = LocalizationCommon.Get(description);
    }

    /// <summary>
    /// English names for the screen report, independent of the player's language. Unlike the texts
    /// in SetBoosterType, a value without an arm of its own is reported as unknown and not as
    /// Shuffle.
    /// </summary>
    private string BoosterName => _currentType switch
    {
        IDs.Booster.b_Tray => "Plate",
        IDs.Booster.b_Magnet => "Shovel",
        IDs.Booster.b_ShoppingCart => "Fridge",
        IDs.Booster.b_Shuffle => "Shuffle",
        _ => "Unknown Booster",
    };

    protected override void BeforeShowing()
    {
        base.BeforeShowing();
        // Auto play has nobody to press the button, so the popup closes itself after a delay of 2.
        if (DataManager.Transitioned.IsAutoPlayActive) this.After(2, Back);
    }

    protected override void AfterShowing()
    {
        base.AfterShowing();
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_booster_unlock_popup);
        Analytics.Tracker.LogEventScreenTracking(new() { screen_name = $"Unlock {BoosterName} Booster" });
    }

    public override void Back()
    {
        // A call during a transition is dropped whole, so a second press while the popup is
        // closing can't raise the event again.
        if (Transiting) return;
        base.Back();
        // The handlers are taken out of the event before they run. One that opens the popup again
        // and subscribes anew therefore keeps its subscription, which clearing afterwards would
        // wipe out.
        var closed = OnUnlockPanelClosed;
        OnUnlockPanelClosed = null;
        closed?.Invoke(_currentType);
    }
}
