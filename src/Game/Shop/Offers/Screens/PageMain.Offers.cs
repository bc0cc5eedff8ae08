/*
 * Holds the strip of offer buttons and passes two hooks of the page on to it.
 */
namespace LiveOps.UI;

public sealed partial class PageMain
{
    private readonly PageMainOfferButtons m_offerButtons = new();

    partial void AddOfferButtons(SceneObject strip) => strip.Add(m_offerButtons);

    partial void CheckOfferButtons() => m_offerButtons.CheckButtons();
}
