namespace Runtime.UI;

/// <summary>One star of a rating: the number that it stands for, its light, and the place to tap.</summary>
public sealed class StarGroup : ICopiedWithOwner
{
    public int starsCount;
    public SceneObject enabledStarObject = null!;
    public JustButton rateButton = null!;

    public static StarGroup Build(int number)
    {
        var star = new StarGroup { starsCount = number, enabledStarObject = Ui.Picture("icon-star", 140).Owner, rateButton = new() };
        star.enabledStarObject.Add(new PopIn { From = .5f });
        Ui.Box($"Star {number}", 140, 140).With([new Image("icon-star-empty"), star.rateButton, star.enabledStarObject]);
        return star;
    }
}
