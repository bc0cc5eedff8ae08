/*
 * Shows the multiplier that giving up would forfeit: Build lays out the icon and the sentence, and
 * Refresh writes the model's present multiplier on the icon.
 */
namespace Runtime.UI;

/// <summary>Warns that giving up takes the blitz's multiplier.</summary>
public sealed class BlitzLoseWarning : LoseWarning
{
    private readonly ImageWithTextLabel m_multiplier = Item("feature-blitz", "");

    /// <summary>
    /// Index 0 is x1, so there is something to lose only after a win.
    /// </summary>
    public override bool CanShow => Data.BlitzModel is { IsInProgress: true, HasEnded: false, data.multiplierIndex: > 0 };

    public static BlitzLoseWarning Build()
    {
        var warning = new BlitzLoseWarning();
        warning.Lay("Blitz", [
            warning.m_multiplier.Top(20),
            Sentence().Localize(BlitzTexts.LoseMultiplier),
        ]);
        return warning;
    }

    protected override void Refresh() => m_multiplier.label.Text = $"x{Data.BlitzModel.GetBlitzMultiplier()}";
}
