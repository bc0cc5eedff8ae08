namespace Pexa.Advertisement.Max;

/// <summary>The row of an ad unit without a floor.</summary>
public sealed class AdUnitVisualizer : AdUnitVisualizerBase
{
    protected override string IdPrefix => "[Default] ";

    protected override void OnCreated()
    {
        txtState = DebugUi.Text("TxtState", "", 22);
        txtRevenue = DebugUi.Text("TxtRevenue", "", 22);
        Lay(new(.1f, .1f, .15f, .7f), new(8, 6, 8, 6), spacing: 4, idSize: 24).With(MidRow(8, txtState, txtRevenue));
    }

    protected override void WriteTexts(AdUnit unit)
    {
        txtState.Text = unit.State.ToString();
        txtRevenue.Text = Money("", unit.Ecpm);
    }
}
