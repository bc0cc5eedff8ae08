/*
 * Sets up the scenes and helpers, then loads the splash screen. Open calls Define first, because
 * LoadAsync looks Splash up by the name registered there, and returns without waiting for the
 * load.
 */
using LiveOps.Splash;
using LiveOps.UI;
using Runtime.UI;
using Vantle.Data.JObject;

namespace LiveOps;

/// <summary>Defines the game's scenes, and starts the first.</summary>
public static class GameScenes
{
    public const string Splash = "Splash";

    /// <summary>Starts the game from its splash screen.</summary>
    public static void Open()
    {
        Define();
        Pexa.EventBusUtil.Initialize();
        Pexa.SdkDebuggerService.Init();
        TouchEffectController.Open();
        ShowSplash().Forget(nameof(Open));

        static async Task ShowSplash()
        {
            await Scenes.LoadAsync(Splash);
            // Reached only after the splash has loaded; a load that throws skips it.
            WebRequestHelper.Initialize();
        }
    }

    public static void Define()
    {
        JObjectDB.OwnKeys = SaveDataCollection.Keys;
        Scenes.Define(Splash, 0, SceneSplash.Build);
        HomeScene.Define();
        GameScene.Define();
    }
}
