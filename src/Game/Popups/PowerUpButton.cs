/*
 * Shows one power-up and lets a tap select it. The selection lives in DataManager.Transitioned,
 * not in the button, so Refresh works the whole look out again from shared data. It runs before a
 * showing, after a tap, on PowerUpChangedEvent and when the unlimited time is over.
 */
using Runtime.Manager.Data;
using Runtime.UI;

namespace LiveOps.UI;

/// <summary>Selects or deselects a power-up for the next level.</summary>
public sealed partial class PowerUpButton : Component, INeedsRect
{
    private IDs.PowerUp m_powerUp;

    /// <summary>It was tapped; a locked one takes no taps.</summary>
    public event Action<IDs.PowerUp>? Pressed;

    private static DataManager Data => DataManager.Instance;
    private static TransitionedData Choices => DataManager.Transitioned;

    private bool IsSelected
    {
        get => Choices.IsPowerUpActive(m_powerUp);
        set => Choices.SetPowerUpActive(m_powerUp, value);
    }

    private int InfiniteDuration => Data.PlayerModel.GetInfDuration(m_powerUp);
    public bool IsLocked => Data.CurrentLevel < UnlockLevel;
    private int UnlockLevel => Data.RemoteConfig.balancing_config.value.GetPowerUpUnlockLevel(m_powerUp);

    protected override void OnCreated()
    {
        m_btnSelect.Clicked += BtnSelect_Pressed;
        m_txtInfinityDuration.CountDown(() => InfiniteDuration, static left => TimeHelper.FormatHhMmSs(left), onOver: Refresh);
    }

    /// <summary>
    /// Listens only while enabled. The two calls must stay a pair, or the dispatcher would keep a
    /// disabled button.
    /// </summary>
    protected override void OnEnabled() => EventDispatcher.AddListener<PowerUpChangedEvent>(OnPowerUpChanged);
    protected override void OnDisabled() => EventDispatcher.RemoveListener<PowerUpChangedEvent>(OnPowerUpChanged);
    private void OnPowerUpChanged(PowerUpChangedEvent e) => Refresh();

    /// <summary>Deselects the power-up, unless it is unlimited now.</summary>
    public void BeforeShowing()
    {
        IsSelected = InfiniteDuration > 0;
        Refresh();
    }

    private void Refresh()
    {
        var count = Data.PlayerModel.GetPowerUp(m_powerUp);
        var locked = IsLocked;
        var unlimited = InfiniteDuration > 0;
        // Auto-play selects unlocked power-ups here, so Refresh can also change the choice. It
        // must come before the lines that read IsSelected.
        if (!locked && Choices.IsAutoPlayActive) IsSelected = true;

        m_btnSelect.Interactable = !locked;
        // Locked wins over unlimited, and unlimited over the selection.
        m_btnSelect.img!.Sprite = Art.Get(locked ? "btn-grey" : unlimited || IsSelected ? "btn-green" : "btn-blue");
        m_lockGroup.SetActive(locked);
        m_lockTxt.Text = LocalizationCommon.Get(LocalizationCommon.Level_0, UnlockLevel);
        m_icon.SetActive(!locked);
        m_infinityGroup.SetActive(!locked && unlimited);
        m_selectedTick.SetActive(!locked && !unlimited && IsSelected);
        m_txtQuantity.Owner.SetActive(!locked && !unlimited && !IsSelected);
        // With none in stock the badge shows a plus, as a tap then leads to the shop popup.
        m_txtQuantity.label.Text = count > 0 ? $"{count}" : "+";
    }

    private void BtnSelect_Pressed()
    {
        // Raised before the checks below, so the caption also changes for an unlimited power-up,
        // which a tap can't deselect.
        Pressed?.Invoke(m_powerUp);
        if (InfiniteDuration > 0) return;
        // Only selecting needs stock; deselecting works at a count of zero too. When the shop
        // opens, the power-up stays unselected.
        if (!IsSelected && Data.PlayerModel.GetPowerUp(m_powerUp) < 1) PopupBuyPowerUp.Open(m_powerUp);
        else IsSelected = !IsSelected;
        Refresh();
    }
}
