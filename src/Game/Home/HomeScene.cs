namespace LiveOps.UI;

/// <summary>Where the player rests between levels.</summary>
public static class HomeScene
{
    public static void Build(Scene scene)
    {
        scene.Add(new("Levels") { new Runtime.Manager.LevelManager() });
        scene.Add(HomeUIRoot.Build());
        scene.Add(TutorialsManager.Build());
    }
}
