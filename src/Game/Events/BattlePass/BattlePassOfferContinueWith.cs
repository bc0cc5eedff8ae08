/*
 * Shows the battle pass as a page after a lost level, with the shop's BattlePassOffer card loaded
 * on demand beneath a picture of the promised help. Enabling the page checks that the pass is on
 * sale, picks the picture and starts the load. A purchase on the loaded card is passed on through
 * this page's own onPurchased.
 */
using Runtime.UI;

namespace LiveOps.UI;

/// <summary>The battle pass's card under a lost level, with a picture of the help that its buyer goes on with.</summary>
public sealed class BattlePassOfferContinueWith : SnapScrollItem
{
    /// <summary>Called when the pass was bought through this page.</summary>
    public Action? onPurchased;

    private readonly SceneObject m_continueWithBox = ShopParts.PlayOnTag(Ui.Picture("play-on-box"));
    private readonly SceneObject m_continueWithCart = ShopParts.PlayOnTag(Ui.Picture("icon-cart"));
    [NotCopied] private AssetBundleWrap<BattlePassOffer>? m_battlePassOfferAB;

    public static BattlePassOfferContinueWith Build()
    {
        var page = new BattlePassOfferContinueWith();
        Ui.Box("Pass offer", ShopParts.LineWidth, ShopItemBundle.Height).Off()
            .With([page, page.m_continueWithBox, page.m_continueWithCart]);
        return page;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (!SaveDataCollection.Instance.battlePass.IsOnSale)
        {
            Owner.SetActive(false);
            return;
        }

        var type = GameDirector.Instance.PromisedContinueType;
        // AddBox shows the box alone, AddBoxAndClear3 and ClearTrays show the cart alone, and
        // another type shows neither.
        m_continueWithBox.SetActive(type == ContinueType.AddBox);
        m_continueWithCart.SetActive(type is ContinueType.AddBoxAndClear3 or ContinueType.ClearTrays);
        LoadBattlePassOffer().Forget(ToString());
    }

    protected override void OnDestroyed() => m_battlePassOfferAB?.Unload();

    protected override void Refresh() { }

    public async Task LoadBattlePassOffer()
    {
        m_battlePassOfferAB ??= new(nameof(BattlePassOffer), Owner);
        // The wrapper outlives a disabling, so a second enabling during the load must leave the
        // work to the first; a later one reuses the instance.
        if (m_battlePassOfferAB.IsLoading) return;
        var offer = m_battlePassOfferAB.instance ?? await m_battlePassOfferAB.InstantiateAsync(token: Owner.DestroyToken);
        offer.At(0, 0).Scale(1).SetActive(true);
        // The first sibling is drawn first, which keeps the two tags on top of the card.
        offer.Owner.SiblingIndex = 0;
        // Assigned rather than added, so repeated enablings still report a purchase once.
        offer.onPurchased = () => onPurchased?.Invoke();
    }
}
