namespace LiveOps.UI;

/// <summary>The game's emblem with its name below.</summary>
public static class GameLogo
{
    public static SceneObject Build(float width)
    {
        var emblem = Ui.Picture("splash-logo", width).Top();
        emblem.Owner.Add(new IdlePulse());
        return Ui.Box("Logo", width, width * 1.25f).With(emblem,
            Ui.Text(Application.ProductName.ToUpperInvariant(), width * .2f, TextStyle.Title).Bottom().FillWidth(-width * .2f));
    }
}
