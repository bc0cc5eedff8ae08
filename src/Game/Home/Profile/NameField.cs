namespace LiveOps.UI;

/// <summary>The input field for the player's name, and the label that refuses a short one.</summary>
internal static class NameField
{
    /// <summary>What the rows of rankings can show.</summary>
    private const int MaxLength = 16;

    public static TextField Build(float width)
    {
        var field = new TextField
        {
            MaxLength = MaxLength,
            Label = ContestParts.NameLabel(52, ContestParts.Ink).FillHeight().FillWidth(28, 100),
            Hint = Ui.Text("", 44, ContestParts.Ink).FillWidth(28, 100).Localize(LocalizationCommon.Enter_Name_Placeholder),
        };
        field.Hint.SetAlpha(.5f);
        var pencil = Ui.Picture("icon-pencil", 64).Right(24);
        Ui.Box("Name field", width, 116).With([new Image("cell"), field, field.Hint, field.Label, pencil]);
        return field;
    }

    public static Label Error(float width) => Ui.Text("", 34, ContestParts.Ink with { Fill = "#D8283A" }).Named("Error").Size(width, 50);
}
