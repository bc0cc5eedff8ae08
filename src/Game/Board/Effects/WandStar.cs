/*
 * Adds a temporary star to the active scene and steers it by one eased tween, whose end the caller
 * can await.
 */
namespace Runtime.Gameplay;

/// <summary>A star that flies from the wand to the food that it will change.</summary>
public static class WandStar
{
    private const int Order = 160;
    private const float Width = 84, Height = 3;

    public static async Task Fly(Vector3 from, Transform to, float seconds, CancellationToken token)
    {
        var star = Scenes.Active.Add(
            new SceneObject("Wand star") { ArtScale.Stall.Draw("star-particle", Order, Constant.SORTING_LAYER_UI, Width) }.At(from));
        BoardEffects.Follow(BoardEffects.Trail, star.Transform);
        // The finally block removes the star even when the wait is cancelled.
        try { await Tween.Share(seconds, Move).SetEase(Ease.InOutQuad).SetTarget(star).Wait(token); }
        finally { star.Destroy(); }

        void Move(float share)
        {
            // Reads the target anew each step, so it may move meanwhile; the arc adds 0 at both
            // ends and 4 * 3 * .5 * .5 = 3 units halfway.
            star.Transform.Position = Vector3.Lerp(from, to.Position, share) + new Vector3(0, 4 * Height * share * (1 - share), 0);
            star.Transform.LocalAngle = -360 * share;
        }
    }
}
