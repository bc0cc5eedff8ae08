namespace LiveOps.UI;

/// <summary>The home scene, where the player is between levels.</summary>
public static class HomeScene
{
    /// <summary>Makes the scene and the templates of home known.</summary>
    public static void Define()
    {
        Scenes.Define(Constant.SCENE_HOME_MENU, 1, Build);
        Assets.Register(nameof(PanelEditProfile), PanelEditProfile.Build);
        Assets.Register(nameof(PopupEditUserName), PopupEditUserName.Build);
        OfferTemplates.Define();
        foreach (var feature in HomeFeatures.All) feature.Define();
    }

    public static void Build(Scene scene)
    {
        scene.Add(new("Levels") { new Runtime.Manager.LevelManager() });
        scene.Add(HomeUIRoot.Build());
        scene.Add(TutorialsManager.Build(new TutorialBattlePass()));
    }
}
