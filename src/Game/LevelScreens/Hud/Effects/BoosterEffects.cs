using Runtime.Gameplay;
using Runtime.Manager.Pool;

namespace Runtime.UI;

/// <summary>The pooled effects of boosters and power-ups. A panel's key is the name of its class.</summary>
public static class BoosterEffects
{
    public static void Define()
    {
        Assets.Register(nameof(MagnetVFXPanel), MagnetVFXPanel.Template);
        Assets.Register(nameof(ShuffleVFXPanel), ShuffleVFXPanel.Template);
        Assets.Register(nameof(HammerVFXPanel), HammerVFXPanel.Template);
        Assets.Register(nameof(MagicWandVFXPanel), MagicWandVFXPanel.Template);
        Assets.Register(RainbowSparks.Key, RainbowSparks.Template);
    }

    /// <summary>Plays a panel in the middle of a layer after a wait, unless the level has ended by then.</summary>
    public static async Task Show<T>(SceneObject layer, int milliseconds) where T : BoosterVFXPanel
    {
        var level = GameDirector.Instance.Flow;
        if (milliseconds > 0) await Frames.Milliseconds(milliseconds, level);
        var panel = await PoolManager.Instance.GetForLevel(typeof(T).Name, level);
        panel.SetParent(layer, keepWorldPlacement: false);
        panel.Rect.AnchoredPosition = Vector2.Zero;
        panel.SetActive(true);
    }
}
