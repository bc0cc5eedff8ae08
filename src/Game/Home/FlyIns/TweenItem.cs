namespace LiveOps.UI;

/// <summary>One flight: icons burst out of a place, with their amount above them, and travel to another one after the other.</summary>
public sealed partial class TweenItem : Component, INeedsRect
{
    private MoveInfo m_moveInfo = null!;
    private CloneableItem? m_cloneObject;
    private Action? m_onLanded;
    private int m_flyers;
    private int m_landed;

    public State CurState { get; private set; } = State.None;

    /// <summary>Starts the flight. <paramref name="onLanded"/> is called after the last icon has arrived.</summary>
    public void Play(MoveInfo info, Action? onLanded = null)
    {
        m_onLanded = onLanded;
        m_landed = 0;
        m_flyers = info.cloneTarget.IsAlive() ? 1 : Math.Max(1, info.count);
        Tween.KillAll(Owner);
        m_itemViews.Free();
        m_cloneObject?.Owner.Destroy();
        m_moveInfo = info;
        CurState = State.None;
        m_cloneObject = null;
        Transform.Position = info.moveFrom.Position;
        this.SetActive(true);
        if (info.cloneTarget.IsAlive()) FlyClone(info.cloneTarget);
        else FlyIcons();
    }

    /// <summary>Starts the last flight again, from its beginning.</summary>
    public void Play() => Play(m_moveInfo, m_onLanded);

    /// <summary>
    /// When an error has ended the motion, the remaining icons arrive at once: the counter still gets all that they carry.
    /// </summary>
    protected override void OnFrame()
    {
        if (Tween.IsTweening(Owner)) return;
        while (m_landed < m_flyers) Land();
    }

    private void FlyIcons()
    {
        StepAside();
        ShowValue(m_moveInfo.displayValue);
        for (var i = 0; i < m_flyers; i++)
        {
            var steps = Begin(i);
            var view = ShowIcon(steps, out var resting);
            Fly(steps, i, view.Rect, resting);
        }
    }

    private void FlyClone(CloneableItem original)
    {
        ShowValue("");
        m_cloneObject = original.Copy(Owner, active: true);
        m_cloneObject.Size(original.Rect.Width, original.Rect.Height).At(0, 0).Transform.Position = original.Transform.Position;
        Fly(Begin(0), 0, m_cloneObject.Rect, m_cloneObject.Transform.LocalPosition.XY());
    }

    private Sequence Begin(int i) => Sequence.Create().AppendInterval(m_settings.emitDelay * i).AppendCallback(() =>
    {
        Reach(State.Appear);
        m_moveInfo.onStarted?.Invoke(i);
    });

    private void Fly(Sequence steps, int i, UiRect flyer, Vector2 resting)
    {
        var layer = Transform.Parent!;
        var source = Transform.LocalPosition.XY();
        var start = source + resting;
        Vector2 End() => layer.ToLocal(m_moveInfo.moveTo.Position).XY();

        // All take the same time, so that they land in an even beat and none overtakes the last one.
        steps.AppendInterval(m_settings.leavesAtOnce ? 0 : m_settings.moveDelay + m_moveInfo.moveDelay)
            .Append(Tween.Share(m_settings.DurationOf(Vector2.Distance(source, End())), progress =>
            {
                flyer.LocalPosition = new(m_settings.PlaceAt(start, End(), progress) - source, 0);
                flyer.LocalScale = m_settings.ScaleAt(progress);
                Reach(i == m_flyers / 2 && progress > .5f ? State.MoveOneHalf : State.Move);
            }))
            .AppendCallback(() =>
            {
                flyer.Owner.SetActive(false);
                Land();
            })
            .SetUnscaled().SetTarget(Owner);
    }

    private void Reach(State state)
    {
        if (state > CurState) CurState = state;
    }

    private void Land()
    {
        var info = m_moveInfo;
        var index = m_landed++;
        if (m_landed == m_flyers) Hide();
        Guard.Run(() => info.onFinished?.Invoke(index), this);
    }

    private void Hide()
    {
        CurState = State.Hide;
        m_cloneObject?.Owner.Destroy();
        m_cloneObject = null;
        this.SetActive(false);
        m_onLanded?.Invoke();
    }

    /// <summary>How far a flight has come. Its half is that of the middle icon.</summary>
    public enum State { None = -1, Appear = 0, Move = 5, MoveOneHalf = 10, Hide = 15 }

    /// <summary>What flies, from where to where. The place of arrival is followed when it moves.</summary>
    public sealed record MoveInfo(Transform moveFrom, Transform moveTo)
    {
        /// <summary>Called with the number of each icon that appears.</summary>
        public Action<int>? onStarted { get; set; }
        /// <summary>Called at each landing, counted from 0. A clone lands once, whatever <see cref="count"/> says.</summary>
        public Action<int>? onFinished { get; set; }
        /// <summary>Seconds that the icons wait longer than usual before they leave.</summary>
        public float moveDelay { get; set; }
        /// <summary>A copy of this flies in place of the icons.</summary>
        public CloneableItem? cloneTarget { get; init; }
        public int count { get; init; } = 1;
        /// <summary>Zero leaves the icons their usual size.</summary>
        public Vector2 sizeIcon { get; init; }
        /// <summary>A text that is shown at the source for a moment.</summary>
        public string displayValue { get; init; } = "";
        public Sprite? icon { get; init; }
    }
}
