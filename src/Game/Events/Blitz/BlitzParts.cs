/*
 * Builds the pieces that the blitz's screens have in common, from the wall and the cook to the
 * progress bar and the rules popup. Each call makes new parts, so screens do not share instances.
 * Where a caller has to animate or update a piece, an out parameter hands it over: the fire's
 * transform or the multiplier labels. Kitchen embeds Cook and passes its fire on.
 */
namespace LiveOps.UI;

/// <summary>Parts that the screens of the blitz share.</summary>
public static class BlitzParts
{
    /// <summary>
    /// The order matters as well as the offsets: Ground hangs even indexes at -190 and odd ones at
    /// -40, so the string at -1500 hangs higher than the one at -1170.
    /// </summary>
    private static readonly float[] s_wallChillies = [-1500, -1170, -840, 1170, 840, 1830, 1500, -1830];

    public static Image Sign(float width = 820) =>
        Theme.Sign("blitz-sign", width: width).LocalizeLiveOps(LocalizationLiveOps.chili_champ_title);

    /// <summary>The kitchen's wall. Wide windows show its shelves, and more chillies.</summary>
    public static SceneObject Ground() => Ui.Box("Ground").With([
        new Image { Color = "#4A1238", CatchesPointer = false },
        ContestParts.Repeated("blitz-bg").Top(-210),
        Ui.Picture("pantry-jars").At(-1090, 0).Top(860),
        Ui.Picture("pantry-pots").At(-1170, 0).Top(1300),
        Ui.Picture("pantry-pots").At(1090, 0).Top(860),
        Ui.Picture("pantry-jars").At(1170, 0).Top(1400),
        .. s_wallChillies.Select(static (x, i) => (UiPart)Ui.Picture("blitz-string").At(x, 0).Top(i % 2 == 0 ? -190 : -40)),
    ]);

    /// <summary>The upper part of a full panel, and the board below it.</summary>
    /// <param name="fire">Scale it to change the height of the flames.</param>
    public static SceneObject Kitchen(out Transform fire) => Ui.Box("Kitchen").With([
        new FadeIn(),
        Ui.Picture("night-glow", 900).At(190, 0).Top(-10),
        Chillies().Left(-10),
        Chillies().Right(-10),
        Cook(900, out fire).Top(190).Shift(10, 0),
        Ui.Box("Board").FillHeight(-100, LeaguePanel.BoardTop).With([new Image("blitz-board")]),
    ]);

    /// <summary>The tiger, who tosses chillies in his wok.</summary>
    public static SceneObject Cook(float width, out Transform fire)
    {
        // Offsets and heights are given for a width of 900. A width of 450 halves them, which puts
        // the wok at (90, -70).
        var scale = width / 900;
        var wok = new Vector2(180, -140) * scale;
        // The box stands at the wok and the picture is shifted back by the same offset. The flames
        // thus sway about the wok, yet stay lined up with the cook.
        var flames = Ui.Box("Flames", 1, 1).With([
            new Swaying { Degrees = 2, Period = .9f },
            Ui.Picture("blitz-hero-fire", width).At(-wok.X, -wok.Y),
        ]);
        var chillies = Ui.Picture("blitz-hero-chillies", width);
        chillies.Owner.Add(new Bobbing { Height = 24 * scale, Period = 2 });
        // Scaling this box stretches the flames from the wok's position. The chillies are its
        // siblings, not its children, so they keep their size.
        var hearth = Ui.Box("Fire", 1, 1).At(wok.X, wok.Y).With([flames]);
        fire = hearth.Transform;
        return Ui.Box("Cook", width, 480 * scale).With([
            Ui.Box("In the wok").Follows(3).With([hearth, chillies]),
            Theme.Host(width, "blitz-hero", "blitz-hero-head"),
        ]);
    }

    /// <summary>A bar in a brass bed.</summary>
    public static ProgressBar Bar(float width, float height, FillOrigin origin = FillOrigin.Left)
    {
        var fill = new Image("bar-fill") { CatchesPointer = false, Kind = ImageKind.Filled, FillOrigin = origin };
        var bar = new ProgressBar { imgProgressValue = Ui.Box(fill).Fill(16) };
        Ui.Box("Bar", width, height).With([bar, bar.imgBackground = new Image("blitz-bar") { CatchesPointer = false }, fill]);
        return bar;
    }

    /// <summary>The five multipliers side by side.</summary>
    public static SceneObject HeatScale(out Label[] slots)
    {
        // Subtracting 2 centres five slots spaced 184 apart: x1 at -368, x10 at 0 and x100 at 368.
        // Another number of multipliers needs another middle index.
        slots = [.. BlitzModel.MULTIPLIERS.Select(static (value, i) => Ui.Text($"x{value}", 52).Width(160).At((i - 2) * 184, 2))];
        return Ui.Picture("blitz-heat").Named("Multipliers").Owner.With([.. slots.Select(static slot => (UiPart)slot)]);
    }

    /// <summary>
    /// The x100 caption is written out here, so it has to be changed along with the last entry of
    /// BlitzModel.MULTIPLIERS.
    /// </summary>
    public static PopupIntroduction Rules() => PopupIntroduction.Build(Sign(),
        Rule("icon-chilli", LocalizationLiveOps.chili_champ_des_start),
        Rule("blitz-heat-mark", LocalizationLiveOps.chili_champ_tut2, Ui.Text("x100", 56).Shift(0, -26)),
        Rule("gift-coral", LocalizationLiveOps.chili_champ_tut4),
        Rule("coffer-gold", LocalizationLiveOps.chili_champ_tut5));

    /// <summary>
    /// Without a caption, With receives a null entry, so it has to go on accepting one.
    /// </summary>
    private static (IPlaced, Label) Rule(string art, int textId, Label? caption = null) =>
        (Ui.Picture(art, 200).Owner.With([caption]), PopupIntroduction.Line().LocalizeLiveOps(textId));

    /// <summary>
    /// The pivot lies at the upper end, so the string swings from where it hangs and not about its
    /// middle.
    /// </summary>
    private static SceneObject Chillies() =>
        Ui.Picture("blitz-string").Pivot(.5f, 1).Top(-60).Owner.With([new Swaying { Degrees = 2 }]);
}
