namespace Pexa.Advertisement.Max;

/// <summary>The row of an ad unit with a fixed floor.</summary>
public sealed class BidfloorSuperAdUnitVisualizer : AdUnitVisualizerBase
{
    private Label txtBidfloor = null!;

    protected override string IdPrefix => "[Bidfloor] ";

    protected override void OnCreated()
    {
        txtBidfloor = DebugUi.Text("TxtBidfloor", "", 20);
        txtState = DebugUi.Text("TxtState", "", 20);
        txtRevenue = DebugUi.Text("TxtRevenue", "", 20);
        Lay(new(.05f, .12f, .2f, .8f), new(10, 8, 10, 8), spacing: 4, idSize: 22).With(MidRow(8, txtBidfloor, txtState), txtRevenue);
    }

    protected override void WriteTexts(AdUnit unit)
    {
        txtBidfloor.Text = Italic(Money("Floor: ", unit.BidPrice));
        txtState.Text = unit.State.ToString();
        txtRevenue.Text = Money("ECPM: ", unit.Ecpm);
    }
}
