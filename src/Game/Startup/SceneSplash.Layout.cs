/*
 * Assembles the splash scene: three objects for levels, startup and reminders, then the screen
 * with its background, embers, logo, progress bar and version label. Build keeps the bar, logo and
 * label in the component's fields, so its other methods can reach them.
 */
using LiveOps.UI;
using Runtime.Manager;

namespace LiveOps.Splash;

public sealed partial class SceneSplash
{
    /// <summary>
    /// The with expression makes a changed copy; Effects.Embers itself stays as it is.
    /// </summary>
    private static readonly ParticleStyle s_embers = Effects.Embers with
    {
        Box = new(1200, 60),
        Rate = 26,
        Life = (2, 4),
        Speed = (150, 380),
        Size = (.5f, 1.3f),
        Sway = 40,
    };

    public static void Build(Scene scene)
    {
        var splash = new SceneSplash { m_progressBar = Theme.Bar(640, 60).Bottom(560) };
        splash.m_progressBar.txtValue!.Owner.SetActive(false);
        // Goes in ahead of GameBoostrap, whose start steps call LevelManager.Instance.
        scene.Add(new("Levels") { new LevelManager() });
        scene.Add(new("Start") { new GameBoostrap() });
        scene.Add(new("Reminders") { new GameNotification() });
        scene.Add(Ui.Screen("Splash").With(
            splash,
            new Image { Sprite = AssetsCollection.Instance.GetLoadingBg(), Covers = true },
            new WorldCupBGChanger(),
            Ui.Box(new UiParticles(s_embers), 900, 100).Bottom(430),
            Ui.Box("Units").With(new PictureUnits(), splash.m_logo = GameLogo.Build(640).At(0, 70)),
            splash.m_progressBar,
            splash.m_txtVersion = Ui.Text("", 30).Width(600).Bottom(40)));
    }
}
