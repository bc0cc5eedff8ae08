using Analytics;
using LiveOps.Utility;

namespace LiveOps.UI;

/// <summary>
/// A counter in the header. It may show less than the player owns: what was earned flies in, and each piece that lands adds
/// its share. What is spent is gone at once.
/// </summary>
public partial class CurrencyView : Component, INeedsRect
{
    /// <summary>What each counter showed last, by its <see cref="CacheKey"/>.</summary>
    private static readonly PerRun<Dictionary<int, int>> m_CachedValue = new(static () => []);

    /// <summary>Taken at creation: by the time of its destruction, the next scene may be the active one.</summary>
    private int m_cacheKey;

    /// <summary>True starts with the value that was shown when the scene was last left.</summary>
    public bool m_cacheValue { get; set; } = true;
    /// <summary>True shows gains at once, for places where nothing flies in.</summary>
    public bool m_autoUpdate { get; set; }
    /// <summary>The balance that pieces on their way will lead to; 0 when none are.</summary>
    public int ProcessingValue { get; set; }
    public int CurrentValue { get; private set; }

    /// <summary>The same for this counter each time its scene is built.</summary>
    private int CacheKey =>
        (int)GameHelper.Fnv1aHash32($"{Scenes.Active.BuildIndex}:{GameHelper.GetHierarchyPath(Transform)}:{GetType().FullName}");

    private static PlayerModel Player => DataManager.Instance.PlayerModel;

    protected override void OnCreated()
    {
        m_btnSelect.Clicked += OnPressed;
        m_btnAdd.Clicked += OnPressed;
        EventDispatcher.AddListener<CurrencyChangedEvent>(OnCurrencyChanged);
        EventDispatcher.AddListener<RefreshCurrencyViewEvent>(OnRefresh);
        LocalizationsManager.OnLanguageChanged += OnLanguageChanged;
        RefreshNow();
        m_cacheKey = CacheKey;
        // Coming home, it begins with what it showed when the player left, less what was spent since.
        if (m_cacheValue && m_CachedValue.Value.TryGetValue(m_cacheKey, out var shown)) SetValue(Math.Min(shown, CurrentValue));
    }

    protected override void OnDestroyed()
    {
        EventDispatcher.RemoveListener<CurrencyChangedEvent>(OnCurrencyChanged);
        EventDispatcher.RemoveListener<RefreshCurrencyViewEvent>(OnRefresh);
        LocalizationsManager.OnLanguageChanged -= OnLanguageChanged;
        if (m_cacheValue) m_CachedValue.Value[m_cacheKey] = CurrentValue;
    }

    /// <summary>Adds a piece that has landed. Whatever was spent meanwhile stays spent.</summary>
    public void AddValue(int value)
    {
        SetValue(Math.Min(CurrentValue + value, Player.GetCurrency(m_currency)));
        if (CurrentValue >= ProcessingValue) ProcessingValue = 0;
    }

    public virtual void SetValue(int value)
    {
        var more = value > CurrentValue;
        CurrentValue = value;
        m_txtValue.Text = $"{value}";
        if (!more) return;
        Tween.KillAll(InstanceId, complete: true);
        m_txtValue.Transform.TweenPunchScale(new(.1f, .1f, 0), .4f).SetUnscaled().SetTag(InstanceId);
    }

    public void RefreshNow()
    {
        ProcessingValue = 0;
        SetValue(Player.GetCurrency(m_currency));
    }

    private void OnCurrencyChanged(CurrencyChangedEvent e)
    {
        if (e.currency == m_currency && (m_autoUpdate || e.curValue < e.preValue)) RefreshNow();
    }

    private void OnLanguageChanged() => SetValue(CurrentValue);

    private void OnRefresh(RefreshCurrencyViewEvent e)
    {
        if (e.currencies.Contains(m_currency)) RefreshNow();
    }

    private void OnPressed()
    {
        if (m_currency == IDs.Currency.c_Live) HomeUIRoot.PanelHome?.ShowPanelBuyLive();
        else HomeUIRoot.Instance?.SetPage(SnapScrollPage.Tab.Shop, accessFromIcon: true);
        Tracker.LogEvent(Feature_UI_TRACK.ClickAtHome(m_currency.ToString()));
    }
}
