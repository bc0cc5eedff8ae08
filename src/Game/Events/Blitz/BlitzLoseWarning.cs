using LiveOps;
using LiveOps.Data;

namespace Runtime.UI;

/// <summary>Warns that giving up takes the blitz's multiplier.</summary>
public sealed class BlitzLoseWarning : LoseWarning
{
    private readonly ImageWithTextLabel m_multiplier = Item("feature-blitz", "");

    public override bool CanShow => Data.BlitzModel is { IsInProgress: true, HasEnded: false, data.multiplierIndex: > 0 };

    public static BlitzLoseWarning Build()
    {
        var warning = new BlitzLoseWarning();
        Ui.Box("Blitz", 740, 470).With([
            warning,
            Ui.Picture("light-pool", 700, 420).Top(-30),
            warning.m_multiplier.Top(20),
            Ui.Text("", 44, TextStyle.Body).Height(120).FillWidth(20).Bottom().Localize(BlitzTexts.LoseMultiplier),
        ]);
        return warning;
    }

    protected override void Refresh() => m_multiplier.label.Text = $"x{Data.BlitzModel.GetBlitzMultiplier()}";
}
