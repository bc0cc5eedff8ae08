using Runtime.Definition;
using Runtime.Manager.Pool;

namespace Runtime.Gameplay;

/// <summary>A star on its way into the middle of what it hangs on.</summary>
public sealed class StarAttraction : Component, INeedsRect
{
    /// <summary>The object that the pool copies.</summary>
    public static SceneObject Template() =>
        Ui.Box(Constant.ADDRESSABLE_ID_STAR_ATTRACT_EFFECT, 84, 84).With([new StarAttraction(), Ui.Picture("icon-star", 84)]);

    public async Task Play(CancellationToken token)
    {
        Transform.LocalScale = Vector3.Zero;
        await Transform.TweenScale(1, .2f).SetEase(Ease.OutBack).Wait(token);
        await Transform.TweenLocalMove(Vector3.Zero, 1).SetEase(Ease.InBack).Wait(token);
    }

    public void BackToPool() => PoolManager.Instance.Return(Owner);
}
