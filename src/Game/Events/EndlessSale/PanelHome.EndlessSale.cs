namespace LiveOps.UI;

public sealed partial class PanelHome
{
    /// <summary>Null while the sale is locked or the pages are switched off.</summary>
    public PanelEndlessSale? ShowPanelEndlessSale(bool queue) =>
        SaveDataCollection.endlessSale.IsUnlocked && IsMenuShown ? QueueOrPush(Template<PanelEndlessSale>(), queue) : null;

    /// <summary>Opens the sale unasked, once a day, until its first free step is taken.</summary>
    public void CheckEndlessSale()
    {
        var sale = SaveDataCollection.endlessSale;
        if (sale.ShouldForceShow && ShowPanelEndlessSale(queue: true) != null) sale.MarkForceShown();
    }
}
