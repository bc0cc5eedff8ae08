namespace LiveOps.UI;

/// <summary>What flies, from where to where. The place of arrival is followed when it moves.</summary>
public sealed record MoveInfo(Transform moveFrom, UiRect moveTo, Sprite icon, int count, string displayValue)
{
    /// <summary>Hears the number of each icon that lands.</summary>
    public required Action<int> onFinished { get; init; }
    public TweenItemSettings settings { get; init; } = TweenItemSettings.Many;
}

/// <summary>One flight: icons burst out of a place, with their amount above them, and travel to another one after the other.</summary>
public sealed class TweenItem : Component, INeedsRect
{
    public enum State { None, Move, MoveOneHalf, Hide }

    private const float Side = 92;

    private readonly List<Image> m_itemViews = [];
    private readonly Label m_txtValue = Ui.Text("", 76, TextStyle.Reward).Width(400);
    private readonly RandomSource _chance = new(3);
    private MoveInfo m_moveInfo = null!;

    /// <summary>How far the middle one of the icons has come.</summary>
    public State CurState { get; private set; }

    public static TweenItem Build()
    {
        var item = new TweenItem();
        Ui.Box("Flight", 1, 1).Off().With([item, item.m_txtValue]);
        return item;
    }

    /// <param name="info">The flight.</param>
    /// <param name="delay">Seconds that the icons wait longer than usual before they leave.</param>
    public void Play(MoveInfo info, float delay)
    {
        (m_moveInfo, CurState) = (info, State.None);
        Transform.Position = info.moveFrom.Position;
        this.SetActive(true);
        ShowValue();
        while (m_itemViews.Count < info.count) m_itemViews.Add(AddView());
        for (var i = 0; i < info.count; i++) Fly(i, delay);
        m_txtValue.Owner.SetAsLastSibling();
    }

    private Image AddView()
    {
        var view = Ui.Picture("icon-coin", Side).Off();
        Owner.Add(view.Owner);
        return view;
    }

    private void ShowValue()
    {
        m_txtValue.Text = m_moveInfo.displayValue;
        m_txtValue.SetAlpha(0);
        m_txtValue.At(0, 110);
        Sequence.Create()
            .Append(m_txtValue.TweenFade(1, .2f)).Join(m_txtValue.Rect.TweenAnchoredY(150, .5f).SetEase(Ease.OutQuad))
            .AppendInterval(.3f).Append(m_txtValue.TweenFade(0, .2f))
            .SetUnscaled().SetTarget(Owner);
    }

    private void Fly(int i, float delay)
    {
        var (settings, view, to) = (m_moveInfo.settings, m_itemViews[i], m_moveInfo.moveTo);
        var start = m_moveInfo.count > 1 ? _chance.InsideCircle() * settings.randomPosRadius : Vector2.Zero;
        view.Sprite = m_moveInfo.icon;
        view.Rect.AnchoredPosition = start;
        view.Transform.LocalScale = Vector3.Zero;
        view.SetActive(true);

        var end = Rect.ToLocal(to.Position).XY();
        start.Y += settings.startYOffset;
        Sequence.Create()
            .AppendInterval(settings.emitDelay * i)
            .Append(view.Transform.TweenScale(1, settings.scaleUpDuration).SetEase(Ease.OutBack))
            .Join(view.Rect.TweenAnchored(start, settings.scaleUpDuration).SetEase(Ease.OutQuad))
            .AppendInterval(settings.moveDelay + delay)
            .Append(Tween.Share(Math.Clamp(Vector2.Distance(start, end) / settings.moveSpeed, .05f, 1), share => Travel(i, start, share)))
            .AppendCallback(() => Land(i))
            .SetUnscaled().SetTarget(Owner);
    }

    private void Travel(int i, Vector2 start, float share)
    {
        var (settings, view) = (m_moveInfo.settings, m_itemViews[i]);
        var way = Rect.ToLocal(m_moveInfo.moveTo.Position).XY() - start;
        view.Rect.AnchoredPosition = start + way * new Vector2(settings.posXOverMoveTime.Evaluate(share), settings.posYOverMoveTime.Evaluate(share));
        view.Transform.LocalScale = new(settings.scaleOverMoveTime.Evaluate(share));
        if (i == m_moveInfo.count / 2) CurState = share > .5f ? State.MoveOneHalf : State.Move;
    }

    private void Land(int i)
    {
        m_itemViews[i].SetActive(false);
        m_moveInfo.onFinished(i);
        if (i < m_moveInfo.count - 1) return;
        CurState = State.Hide;
        this.SetActive(false);
    }
}
