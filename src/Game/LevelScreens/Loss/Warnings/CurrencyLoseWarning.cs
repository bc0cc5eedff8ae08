/*
 * Decides afresh at each Refresh which losses to picture, how large, and with which sentence.
 * LoseWarnings shows it first, through Appear, which calls Refresh, switches the owner on and then
 * awaits AfterShowingAsync. The win streak is a nested warning that this class switches and starts
 * itself. While enabled, it also refreshes when the lives change.
 */
namespace Runtime.UI;

/// <summary>
/// The life, unless lives are unlimited, the stars and golden items of this level, and the win streak. It always applies.
/// </summary>
public sealed class CurrencyLoseWarning : LoseWarning
{
    /// <summary>
    /// The heart's size when no stars or golden items stand beside it; otherwise it takes ItemSize.
    /// </summary>
    private static readonly Vector2 s_loneLife = new(260, 250);

    /// <summary>
    /// The "-1" is never rewritten, only hidden; Refresh fills in the other two amounts.
    /// </summary>
    private readonly ImageWithTextLabel m_live = Item("icon-heart-broken", "-1"), m_stars = Item("icon-star", ""),
        m_goldenItems = Item("token-fan", "");
    /// <summary>Stands in the place of the items when the win streak is all that is lost.</summary>
    private readonly Image m_streakPicture = Ui.Picture("event-streak", 250);
    private readonly WinStreakLoseWarning m_winStreakWarning = WinStreakLoseWarning.Build();
    private readonly SceneObject m_items = Ui.Row("Items", 24);
    private readonly Label m_txtMessage = Sentence();

    public static CurrencyLoseWarning Build()
    {
        var warning = new CurrencyLoseWarning();
        warning.Lay("Currency", [
            warning.m_items.With([warning.m_live, warning.m_stars, warning.m_goldenItems, warning.m_streakPicture]),
            warning.m_winStreakWarning.Top(262),
            warning.m_txtMessage,
        ]);
        return warning;
    }

    public bool CanShowStars => DataManager.Transitioned.StarsEarnedInCurrentLevel > 0;
    public bool CanShowGoldenItem => Data.IsCollectionUnlocked && DataManager.Transitioned.GoldenItemsEarnedInCurrentLevel > 0;

    /// <summary>
    /// Paired with OnDisabled, so a hidden warning does not react to changes.
    /// </summary>
    protected override void OnEnabled() => EventDispatcher.AddListener<CurrencyChangedEvent>(OnCurrencyChanged);
    protected override void OnDisabled() => EventDispatcher.RemoveListener<CurrencyChangedEvent>(OnCurrencyChanged);

    /// <summary>Unlimited lives may begin or run out while the player reads.</summary>
    private void OnCurrencyChanged(CurrencyChangedEvent e)
    {
        if (e.currency == IDs.Currency.c_Live) Refresh();
    }

    protected override void Refresh()
    {
        m_stars.Owner.SetActive(CanShowStars);
        m_stars.label.Text = $"{DataManager.Transitioned.StarsEarnedInCurrentLevel}";
        m_goldenItems.Owner.SetActive(CanShowGoldenItem);
        m_goldenItems.label.Text = $"{DataManager.Transitioned.GoldenItemsEarnedInCurrentLevel}";
        m_goldenItems.image.Sprite = Data.CurrentGoldenItemSprite;

        var losesEarnings = CanShowStars || CanShowGoldenItem;
        var losesStreak = m_winStreakWarning.CanShow;
        var keepsLife = Data.HasInfLives;
        // With unlimited lives and nothing else at stake the page would be empty, so the infinity
        // heart is shown after all. With unlimited lives and 3 stars the heart is left out.
        var losesNothing = keepsLife && !losesEarnings && !losesStreak;
        ShowLife(isShown: !keepsLife || losesNothing, keepsLife, losesEarnings ? ItemSize : s_loneLife);
        // isAlone may be true without a streak, which is why ShowStreak tests isShown as well
        // before it shows the large picture.
        ShowStreak(losesStreak, isAlone: keepsLife && !losesEarnings);

        if (losesNothing) m_txtMessage.Text = LevelTexts.NoLifeIsLost.Get();
        else if (CanShowGoldenItem) m_txtMessage.Text = LocalizationCommon.Get(LocalizationCommon.Lose_Warning_Currency_2);
        else m_txtMessage.Text = LocalizationCommon.Get(LocalizationCommon.Lose_Warning_Currency_1);
    }

    private void ShowLife(bool isShown, bool isUnlimited, Vector2 size)
    {
        m_live.Owner.SetActive(isShown);
        m_live.image.Sprite = Art.Get(isUnlimited ? "icon-heart-infinity" : "icon-heart-broken");
        m_live.label.SetActive(!isUnlimited);
        m_live.Size(size.X, size.Y);
    }

    /// <summary>The items make room for the streak's bar below them.</summary>
    private void ShowStreak(bool isShown, bool isAlone)
    {
        m_winStreakWarning.SetActive(isShown);
        // The small picture on the bar gives way when the large one stands in the row, so the
        // streak is not pictured twice.
        m_winStreakWarning.Picture.SetActive(!isAlone);
        m_streakPicture.SetActive(isShown && isAlone);
        // At .78 an item 300 high shrinks to 234, which clears space for the bar at 262.
        m_items.Scale(isShown ? .78f : 1).Top(isShown ? -24 : 20);
    }

    /// <summary>
    /// Refresh has already switched the streak on or off. LoseWarnings awaits this task, so
    /// requests to give up are ignored until the bar has drained.
    /// </summary>
    protected override Task AfterShowingAsync() =>
        m_winStreakWarning.Owner.ActiveSelf ? m_winStreakWarning.AppearStatic() : Task.CompletedTask;
}
