namespace LiveOps.UI;

/// <summary>Parts that the screens of the race share.</summary>
internal static class RaceParts
{
    /// <summary>The pictures of a round; the first round's for one that does not exist.</summary>
    public static RaceStageAssetsCollection Stage(int roundId)
    {
        var stages = AssetsCollection.Instance.RaceAssetCollection;
        return stages.GetRaceStageAssetsCollection(roundId) ?? stages.raceStageAssets[0];
    }

    public static Image Sign(float width = 820) => Theme.Sign("race-sign", width: width).Localize(LocalizationCommon.Race_Title);

    /// <summary>The fox in his kart, who drives in from the left.</summary>
    public static SceneObject Driver(float width) => Ui.Box("Driver", width, width * 490 / 720).With([
        new SlideIn { From = new(-width, 0), Seconds = .6f, Delay = .1f },
        Theme.Host(width, "race-hero-flame", "race-hero", "race-hero-head"),
    ]);

    /// <summary>The window of a popup: the harbour street, and what drives along it.</summary>
    public static SceneObject Harbour(params ReadOnlySpan<UiPart> parts) =>
        Ui.Box("Harbour").With([Ui.Picture("race-bg").Top(-260), Theme.Fireworks(700, 160).Top(120), .. parts]);

    public static Sprite NamePlate(bool mine) => Art.Get(mine ? "race-name-own" : "race-name");

    /// <summary>The leader's medal.</summary>
    public static Image Medal(float size)
    {
        var medal = Ui.Picture("medal-gold", size);
        medal.Owner.With([Ui.Text("1", size * .36f).Shift(0, -size * .08f)]);
        return medal;
    }
}
