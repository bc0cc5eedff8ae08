namespace Toolkit;

/// <summary>Flights of small pictures from one place of the screen to another, as coins fly into their counter.</summary>
public static class Flights
{
    private const float Burst = .22f, Way = .42f, Gap = .045f;
    /// <summary>From the start until the first picture lands.</summary>
    public const float FirstLanding = Burst + Way;

    private static readonly RandomSource s_chance = new(5);

    /// <summary>Seconds until the last of so many pictures has landed.</summary>
    public static float Duration(int count) => FirstLanding + Gap * (count - 1);

    /// <summary>They burst out of their place, gather speed, and land one after another. The clock of the game may stand still.</summary>
    /// <param name="layer">Where they are drawn: above all that it holds now.</param>
    /// <param name="picture">What flies.</param>
    /// <param name="from">The place that they leave.</param>
    /// <param name="to">The place where they land.</param>
    /// <param name="count">How many fly.</param>
    /// <param name="onLanded">Called at each landing.</param>
    /// <param name="size">Of each.</param>
    public static void Fly(SceneObject layer, Sprite picture, UiRect from, UiRect to, int count, Action? onLanded = null, float size = 84)
    {
        for (var i = 0; i < count; i++)
        {
            var flyer = Ui.Box(new Image { Sprite = picture, CatchesPointer = false }, size, size).Named("Flyer");
            layer.Add(flyer.Owner);
            var start = flyer.Rect.AnchoredPosition = WorldPoint.AnchoredOver(flyer.Rect, from);
            var end = WorldPoint.AnchoredOver(flyer.Rect, to);
            var aside = start + s_chance.InsideCircle() * 150;
            var bend = new Vector2(s_chance.Range(-160f, 160f), -120);

            Sequence.Create()
                .Append(flyer.Rect.TweenAnchored(aside, Burst).SetEase(Ease.OutQuad))
                .Join(flyer.Transform.TweenScale(1, Burst).From(new Vector3(.3f)).SetEase(Ease.OutBack))
                .AppendInterval(Gap * i)
                .Append(Tween.Share(Way, share =>
                    flyer.Rect.AnchoredPosition = Vector2.Lerp(aside, end, share) + bend * (4 * share * (1 - share))).SetEase(Ease.InQuad))
                .Join(flyer.Transform.TweenScale(.75f, Way).SetEase(Ease.InQuad))
                .AppendCallback(() =>
                {
                    flyer.Owner.Destroy();
                    onLanded?.Invoke();
                })
                .SetUnscaled().SetTarget(flyer.Owner);
        }
    }
}
