namespace LiveOps.UI;

/// <summary>Builds the home scene, where the player is between levels.</summary>
public static class HomeScene
{
    public static void Build(Scene scene)
    {
        scene.Add(new("Levels") { new Runtime.Manager.LevelManager() });
        scene.Add(HomeUIRoot.Build());
        scene.Add(TutorialsManager.Build(new TutorialBattlePass()));
    }
}
