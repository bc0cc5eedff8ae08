/*
 * Stages the weekly collection on the home screen at level 15 or 19. Gathered returns a callback
 * that writes progress into the saved data before home is built. Open presses the collection's
 * button once the main page is ready, so only Info and Ladder go on to what that press shows.
 */
using LiveOps.Data;
using LiveOps.UI;

namespace Stages;

/// <summary>The weekly collection.</summary>
[Stages]
public static class CollectionStages
{
    public static Stage Locked => AtHome.Stage(15);
    public static Stage Bar => AtHome.Stage(19, arrange: Gathered(milestone: 3, items: 38));
    public static Stage Reward => AtHome.Stage(19, arrange: Gathered(milestone: 2, items: 28), lookAfter: 4.5f);
    public static Stage GrandPrize => AtHome.Stage(19, arrange: Gathered(milestone: 10, items: 330), lookAfter: 5.5f);
    public static Stage Info => AtHome.Stage(19, Open, Gathered(milestone: 1, items: 4));
    public static Stage Ladder => AtHome.Stage(19, Open, Gathered(milestone: 3, items: 38));

    private static void Open(HomeUIRoot home) => home.PageMain.CollectionItemBar.BtnSelect_Pressed();

    /// <summary>Arranges a week in which this milestone is next and so many items have been gathered.</summary>
    public static Action<DataManager> Gathered(int milestone, int items) => data =>
    {
        OfferStages.KeepQuiet(data);
        // Both values replace the saved ones, so progress left by an earlier stage does not add
        // up.
        data.QuestsModel.data.collection.milestone = milestone;
        data.QuestsModel.data.collection.itemCount = items;
    };
}
