/*
 * Stages the endless sale at chosen points of its ladder. AfterSteps loads the sale and uses up
 * steps in the model before home is built, then opens the panel and hands it to an optional
 * action. Teased goes round AfterSteps, because it shows home alone at a lower level.
 */
using LiveOps;
using LiveOps.Data;
using LiveOps.UI;

namespace Stages;

/// <summary>The endless sale along its ladder.</summary>
[Stages]
public static class EndlessSaleStages
{
    private const int Level = 30;

    public static Stage Start => AfterSteps(0);
    public static Stage PaidStep => AfterSteps(2);
    public static Stage NearTheEnd => AfterSteps(9);
    public static Stage Completed => AfterSteps(12);
    /// <summary>The week is over, and no other opens.</summary>
    public static Stage Closed => AfterSteps(0, static _ =>
    {
        var sale = DataManager.Instance.EndlessSaleModel;
        // A week that ends at its own start has no length left, and the early remote end goes with
        // it.
        sale.data.weekEndAt = sale.data.weekStartAt;
        sale.RemoteConfig!.endAt = 1;
    });

    /// <summary>A free step is claimed and the belt moves on.</summary>
    public static Stage Claim => AfterSteps(3, static panel => panel.After(1, panel.DoCurrentStepAction));

    public static Stage Teased => AtHome.Stage(Level - 2, arrange: static data =>
    {
        OfferStages.KeepQuiet(data);
        // Player level and tease level are both 28 here, two below the level of the other stages.
        data.EndlessSaleModel.RemoteConfig!.teaseLevel = Level - 2;
    });

    private static Stage AfterSteps(int steps, Action<PanelEndlessSale>? act = null) => AtHome.Stage(Level, _ =>
    {
        var panel = HomeUIRoot.PanelHome!.ShowPanelEndlessSale(queue: false)!;
        act?.Invoke(panel);
    }, data =>
    {
        OfferStages.KeepQuiet(data);
        // The sale is loaded first, since the loop then consumes its current step once per pass;
        // with 0 steps it stays at the beginning.
        data.EndlessSaleModel.LoadEndlessSale();
        for (var i = 0; i < steps; i++) data.EndlessSaleModel.CheatConsumeCurrentStep();
    }, lookAfter: 4.5f);
}
