namespace LiveOps.UI;

/// <summary>The game's emblem, before whose foot its drawn name stands. The name drops on the emblem whenever the logo is shown.</summary>
public static class GameLogo
{
    /// <param name="width">Of the emblem; the name is a little wider.</param>
    public static SceneObject Build(float width)
    {
        var emblem = Ui.Picture("splash-logo", width).Top().Follows(0);
        var name = Ui.Picture("logo-name", width * 1.2f).Top(width * .775f).Follows(1);
        name.Owner.Add(new SlideIn { From = new(0, width * .5f), Delay = .08f });
        return Ui.Box("Logo", width, width * 1.47f).With(Ui.Box("Both").With(new IdlePulse(), emblem, name));
    }
}
