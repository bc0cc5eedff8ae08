namespace Pexa.Advertisement.Max;

/// <summary>The row of an ad unit that is priced for each load.</summary>
public sealed class DynamicAdUnitVisualizer : AdUnitVisualizerBase
{
    private Label txtDynamicPrice = null!;

    protected override string IdPrefix => "";

    protected override void OnCreated()
    {
        txtDynamicPrice = DebugUi.Text("TxtDynamicPrice", "", 24);
        txtState = DebugUi.Text("TxtState", "", 24);
        txtRevenue = DebugUi.Text("TxtRevenue", "", 24);
        Lay(new(0, 0, 0, .5f), new(10), spacing: 5, idSize: 28).With(MidRow(10, txtDynamicPrice, txtState), txtRevenue);
    }

    protected override void WriteTexts(AdUnit unit)
    {
        txtDynamicPrice.Text = Italic(Money("Floor: ", unit.BidPrice));
        txtState.Text = "State: " + unit.State;
        txtRevenue.Text = Money("ECPM: ", unit.Ecpm);
    }
}
