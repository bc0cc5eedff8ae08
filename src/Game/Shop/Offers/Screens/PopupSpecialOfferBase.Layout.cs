namespace LiveOps.UI;

public abstract partial class PopupSpecialOfferBase
{
    protected Label m_txtName = null!;
    private Label m_txtDuration = null!;

    /// <summary>Builds the popup: the bear and two friends cheer behind a ribbon, in front of the night's rays.</summary>
    /// <param name="ribbonY">Of the ribbon's middle, above the middle of the screen.</param>
    /// <param name="heroScale">Below 1 where the goods need more room.</param>
    /// <param name="goods">What lies between the heroes and the ribbon.</param>
    protected void Lay(float ribbonY, float heroScale, params ReadOnlySpan<UiPart> goods)
    {
        var look = OfferLook.Of(m_offerType);
        var heroes = Ui.Box("Heroes", 1080, 1).At(0, ribbonY + 30).Scale(heroScale).With([
            Theme.Fireworks(900, 240).At(0, 480),
            Theme.Hero("hero-bear-cheer", 700).Bottom(),
            Theme.Hero(look.LeftFriend, 370, order: 1).Bottom().Shift(-335, -30),
            Theme.Hero(look.RightFriend, 370, order: 2).Bottom().Shift(335, -30),
        ]);
        var ribbon = Theme.Ribbon("", 1060).At(0, ribbonY - 18);
        m_txtName = ribbon.Owner.GetInChildren<Label>(includeInactive: true)!;
        Theme.FullPanel(this, Theme.NightGround(ribbonY + 280), [heroes, .. goods, ribbon]);
    }

    protected ImageWithTextLabel BuildClock()
    {
        var clock = Theme.Clock(270);
        m_txtDuration = clock.label;
        return clock;
    }
}
