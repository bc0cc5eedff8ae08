namespace LiveOps.UI;

public partial class CurrencyView
{
    private readonly IDs.Currency m_currency;
    private readonly JustButton m_btnSelect = new(), m_btnAdd = Theme.PlusButton();
    protected Label m_txtValue { get; }
    /// <summary>The text on the plate beside the icon.</summary>
    protected Label PlateText { get; }

    /// <summary>Where what was earned lands.</summary>
    public Image ImgIcon { get; }
    public SceneObject iconAdd => m_btnAdd.Owner;

    /// <param name="currency">What it counts.</param>
    /// <param name="icon">Its picture.</param>
    /// <param name="width">Of the whole counter.</param>
    /// <param name="value">A text of its own for the number, which stands on the plate otherwise.</param>
    protected CurrencyView(IDs.Currency currency, string icon, float width, Label? value = null)
    {
        m_currency = currency;
        var counter = Theme.Counter(icon, "", width, m_btnAdd);
        ImgIcon = counter.image;
        PlateText = counter.label;
        m_txtValue = value ?? counter.label;
        counter.Owner.With([m_btnSelect, this]);
    }

    public static CurrencyView Coins() => new(IDs.Currency.c_Coin, "icon-coin", 290);
}
