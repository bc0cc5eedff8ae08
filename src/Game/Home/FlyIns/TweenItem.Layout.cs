namespace LiveOps.UI;

public sealed partial class TweenItem
{
    private const float IconSide = 130;
    /// <summary>Flights that start within the first distance hide each other's amounts; the others keep them apart.</summary>
    private const float OneSpot = 90, StepWidth = 240, StepHeight = 270;
    /// <summary>From the middle of the screen, so that the amount is still whole.</summary>
    private const float Farthest = 440;
    private static readonly PerRun<RandomSource> s_chance = new(() => new(3));

    private readonly List<Image> m_itemViews = [];
    private Label m_txtValue = null!;
    private TweenItemSettings m_settings = null!;

    /// <summary>The template of a kind of flight.</summary>
    public static TweenItem Build(TweenItemSettings settings)
    {
        var item = new TweenItem { m_settings = settings, m_txtValue = Ui.Text("", 76, TextStyle.Reward).Width(400) };
        item.m_itemViews.Add(Ui.Picture("icon-coin", IconSide).Off());
        Ui.Box("Flight", 1, 1).Off().With(item, item.m_itemViews[0], item.m_txtValue);
        return item;
    }

    private void ShowValue(string text)
    {
        m_txtValue.SetActive(text.Length > 0);
        m_txtValue.Text = text;
        m_txtValue.At(0, 110).SetAlpha(m_settings.enabledTextEffect ? 0 : 1);
        if (text.Length == 0 || !m_settings.enabledTextEffect) return;
        Sequence.Create()
            .Append(m_txtValue.TweenFade(1, .2f)).AppendInterval(.6f).Append(m_txtValue.TweenFade(0, .2f))
            .AppendCallback(() => m_txtValue.SetActive(false))
            .Insert(0, m_txtValue.Rect.TweenAnchoredY(150, .5f).SetEase(Ease.OutQuad))
            .SetUnscaled().SetTarget(Owner);
    }

    /// <summary>
    /// Several flights may leave one spot together, such as the coins of a win and a life that grew back. Each later one starts beside
    /// those whose amount is still shown, toward the middle of the screen, and below them once three stand in a row.
    /// </summary>
    private void StepAside()
    {
        if (m_moveInfo.displayValue.Length == 0) return;
        var spot = Transform.LocalPosition;
        var taken = Owner.Parent!.Children.Select(static o => o.Get<TweenItem>())
            .Where(other => other != null && other != this && other.m_txtValue.Owner.ActiveInHierarchy)
            .Select(static other => other!.Transform.LocalPosition).ToList();
        var step = spot.X > 0 ? -StepWidth : StepWidth;
        for (var i = 1; taken.Exists(place => Vector3.Distance(place, Transform.LocalPosition) < OneSpot); i++)
        {
            var x = spot.X + i % 3 * step;
            if (MathF.Abs(x) > Farthest) x -= 3 * step;
            Transform.LocalPosition = new(x, spot.Y - i / 3 * StepHeight, spot.Z);
        }
    }

    /// <summary>Lets one more icon pop up near the source, below the earlier ones.</summary>
    private Image ShowIcon(Sequence steps, out Vector2 resting)
    {
        var view = m_itemViews.Obtain(Owner);
        view.SetActive(true);
        view.Owner.SetAsFirstSibling();
        view.Sprite = m_moveInfo.icon ?? view.Sprite;
        view.Rect.SizeDelta = m_moveInfo.sizeIcon.X > 0 ? m_moveInfo.sizeIcon : new(IconSide);
        view.Transform.LocalScale = Vector3.Zero;
        view.SetAlpha(0);

        var scatter = m_moveInfo.count > 1 ? s_chance.Value.InsideCircle() * m_settings.randomPosRadius : Vector2.Zero;
        var halfRise = new Vector2(0, m_settings.startYOffset / 2);
        view.Rect.AnchoredPosition = scatter - halfRise;
        resting = scatter + halfRise;
        steps.Append(view.Transform.TweenScale(1, m_settings.scaleUpDuration).SetEase(Ease.OutBack))
            .Join(view.TweenFade(1, m_settings.fadeInDuration))
            .Join(view.Rect.TweenAnchored(resting, m_settings.fadeInDuration).SetEase(Ease.OutQuad));
        return view;
    }
}
