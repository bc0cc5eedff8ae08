namespace Runtime.UI;

/// <summary>The life, unless lives are unlimited, and the stars and golden items of this level. It always applies.</summary>
public sealed class CurrencyLoseWarning : LoseWarning
{
    private static readonly Vector2 s_loneLife = new(260, 250);

    private readonly ImageWithTextLabel m_live = Item("icon-heart-broken", "-1"), m_stars = Item("icon-star", ""),
        m_goldenItems = Item("token-fan", "");
    private readonly Label m_txtMessage = Sentence();

    public static CurrencyLoseWarning Build()
    {
        var warning = new CurrencyLoseWarning();
        warning.Lay("Currency", [
            Ui.Row("Items", 24).Top(20).With([warning.m_live, warning.m_stars, warning.m_goldenItems]),
            warning.m_txtMessage,
        ]);
        return warning;
    }

    public bool CanShowStars => DataManager.Transitioned.StarsEarnedInCurrentLevel > 0;
    public bool CanShowGoldenItem => Data.IsCollectionUnlocked && DataManager.Transitioned.GoldenItemsEarnedInCurrentLevel > 0;

    protected override void Refresh()
    {
        m_stars.Owner.SetActive(CanShowStars);
        m_stars.label.Text = $"{DataManager.Transitioned.StarsEarnedInCurrentLevel}";
        m_goldenItems.Owner.SetActive(CanShowGoldenItem);
        m_goldenItems.label.Text = $"{DataManager.Transitioned.GoldenItemsEarnedInCurrentLevel}";
        m_goldenItems.image.Sprite = Data.CurrentGoldenItemSprite;

        var losesEarnings = CanShowStars || CanShowGoldenItem;
        var keepsLife = Data.HasInfLives;
        m_live.Owner.SetActive(!keepsLife || !losesEarnings);
        m_live.image.Sprite = Art.Get(keepsLife ? "icon-heart-infinity" : "icon-heart-broken");
        m_live.label.SetActive(!keepsLife);
        var size = losesEarnings ? ItemSize : s_loneLife;
        m_live.Size(size.X, size.Y);
        if (keepsLife && !losesEarnings) m_txtMessage.Text = LevelTexts.NoLifeIsLost.Get();
        else if (CanShowGoldenItem) m_txtMessage.Text = LocalizationCommon.Get(LocalizationCommon.Lose_Warning_Currency_2);
        else m_txtMessage.Text = LocalizationCommon.Get(LocalizationCommon.Lose_Warning_Currency_1);
    }
}
