using Runtime.Manager.Pool;

namespace Runtime.Gameplay;

/// <summary>The pooled burst over food that the wand turns into other food.</summary>
public static class RainbowSparks
{
    public const string Key = "Burst_rainbow_sparks";
    private static readonly Vector3 s_offset = new(0, 1.11f, 0);

    public static SceneObject Template()
    {
        var look = BoardEffects.Magic;
        return new SceneObject(Key)
        {
            new Particles(look.Style) { SortingLayer = look.Layer, SortingOrder = look.Order },
            new AutoReturnPool { isReturnByParticleTime = true },
        }.At(Vector3.Zero, TrayArt.PictureScale);
    }

    /// <summary>The burst is no child of the food, which may be tapped and gone before the last spark.</summary>
    public static async Task PlayOver(Transform food, CancellationToken level)
    {
        var sparks = await PoolManager.Instance.GetForLevel(Key, level);
        sparks.Transform.Position = food.ToWorld(s_offset);
        sparks.SetActive(true);
    }
}
