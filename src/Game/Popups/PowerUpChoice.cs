using Runtime.UI;

namespace LiveOps.UI;

/// <summary>
/// The power-ups that a level may begin with, under words that ask to pick. While all are locked, these say that some will open.
/// </summary>
public sealed class PowerUpChoice : Component, INeedsRect
{
    /// <summary>With the gap below it.</summary>
    public const float Height = 330;

    private readonly Label _words = Ui.Text("", 46, TextStyle.Body).Top();

    /// <summary>One for each power-up.</summary>
    public PowerUpButton[] Buttons { get; } = [.. Enum.GetValues<IDs.PowerUp>().Select(PowerUpButton.Build)];

    public static PowerUpChoice Build()
    {
        var choice = new PowerUpChoice();
        var row = Ui.Row("Power-ups", 48).Top(86).Follows(2).With([.. choice.Buttons.Select(static b => (UiPart)b)]);
        Ui.Box("Choice", 760, Height).With([choice, choice._words, row]);
        return choice;
    }

    /// <summary>Deselects all but the unlimited ones.</summary>
    public void BeforeShowing()
    {
        foreach (var button in Buttons) button.BeforeShowing();
        if (Array.TrueForAll(Buttons, static button => button.IsLocked)) _words.Localize(LevelTexts.BoostersComeSoon);
        else _words.Localize(LocalizationCommon.Select_Booster);
    }
}
