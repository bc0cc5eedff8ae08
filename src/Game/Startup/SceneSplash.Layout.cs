using LiveOps.UI;
using Runtime.Manager;
using Vantle;

namespace LiveOps.Splash;

public sealed partial class SceneSplash
{
    public static void Build(Scene scene)
    {
        var splash = new SceneSplash { _boostrap = new(), m_progressBar = Theme.Bar(640, 60).Bottom(560) };
        splash.m_progressBar.txtValue!.Owner.SetActive(false);
        scene.Add(new("Levels") { new LevelManager() });
        scene.Add(Ui.Screen("Splash").With(
            splash._boostrap,
            splash,
            new Image("bg-splash") { Covers = true },
            GameLogo.Build(760).At(0, 180).With(new PopIn { From = .7f }),
            splash.m_progressBar,
            Ui.Text($"Version: {Application.Version}.{RUtil.GetVersionCode()}", 30).Bottom(40)));
    }
}
