using LiveOps.UI;

namespace Stages;

/// <summary>The fullest side menus that the player has seen at home.</summary>
internal sealed class MenuCount
{
    public int MostOffers { get; private set; }
    /// <summary>In one column.</summary>
    public int MostButtons { get; private set; }

    public void Look(HomeUIRoot home)
    {
        MostOffers = Math.Max(MostOffers, home.Owner.GetAllInChildren<SpecialOfferButton>().Count(static b => b.Owner.ActiveInHierarchy));
        foreach (var column in home.Owner.GetAllInChildren<SideColumn>()) MostButtons = Math.Max(MostButtons, column.Count);
    }
}
