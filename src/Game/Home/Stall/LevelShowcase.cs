namespace Runtime;

/// <summary>The next levels as a row of ovens before the stall. After a win the row moves up by one.</summary>
public sealed class LevelShowcase : Component, INeedsRect
{
    private const float Delay = 2, m_moveDuration = .7f;
    /// <summary>The case that stands for the player's level.</summary>
    private const int Current = 2;

    private readonly record struct LevelCaseSpot(float x, float localscale, float darkIntensity);

    /// <summary>From the one where cases come in to the one where they are gone.</summary>
    private static readonly LevelCaseSpot[] s_spots =
        [new(270, 0, .4f), new(182, .58f, .4f), new(48, .76f, .2f), new(-122, 1, 0), new(-290, 0, 0)];

    /// <summary>The one for the highest level first.</summary>
    private LevelCase[] m_levelCases = [LevelCase.Build(), LevelCase.Build(), LevelCase.Build(), LevelCase.Build()];
    private bool m_isMoving;

    public static LevelShowcase Build()
    {
        var showcase = new LevelShowcase();
        Ui.Box("Showcase", 540, 220).With([showcase, .. showcase.m_levelCases.Select(static c => (UiPart)c.Bottom())]);
        return showcase;
    }

    /// <summary>Shows this level and the ones after it.</summary>
    public void Init(int level)
    {
        Number(level);
        MoveLevelCasesUpfrontInstantly(0);
    }

    /// <summary>Begins at one level, and moves on to the other in a while. During a move it only writes the numbers.</summary>
    public void Init(int fromLevel, int toLevel)
    {
        if (m_isMoving) Number(fromLevel);
        else Init(fromLevel);
        MoveLevelCasesUpfront(fromLevel, toLevel - fromLevel, Delay, () => Number(toLevel));
    }

    /// <summary>Moves every case so many spots on, at once; the last ones come in again at the front.</summary>
    public void MoveLevelCasesUpfrontInstantly(int levelUp)
    {
        Rotate(levelUp);
        for (var i = 0; i < m_levelCases.Length; i++)
        {
            Light(i);
            Place(m_levelCases[i], s_spots[i + 1]);
        }
    }

    /// <summary>Moves the row step by step. Ignored without a step, and while it moves.</summary>
    public void MoveLevelCasesUpfront(int levelStart, int levelUp, float delay, Action? onCompleted)
    {
        if (levelUp > 0 && !m_isMoving) MoveToNextPositionSequentially(levelStart, levelUp, delay, onCompleted).Forget(ToString());
    }

    private async Task MoveToNextPositionSequentially(int levelStart, int totalSteps, float delay, Action? onCompleted)
    {
        m_isMoving = true;
        await Frames.Seconds(delay, Owner.DestroyToken);
        for (var level = levelStart; level < levelStart + totalSteps; level++)
        {
            Number(level);
            await m_levelCases[Current].IESetState(LevelCase.State.MoveOut);
            if (!this.IsAlive()) return; // the player has left home
            Rotate(1);
            m_levelCases[0].Init(level + m_levelCases.Length - 1);
            await IEMoveToNextPosition();
            if (!this.IsAlive()) return;
        }
        m_isMoving = false;
        onCompleted?.Invoke();
    }

    private void Rotate(int steps)
    {
        var count = m_levelCases.Length;
        var last = (steps % count + count) % count;
        m_levelCases = [.. m_levelCases[^last..], .. m_levelCases[..^last]];
    }

    private Task IEMoveToNextPosition()
    {
        var step = Sequence.Create();
        for (var i = 0; i < m_levelCases.Length; i++)
        {
            Light(i);
            var moved = m_levelCases[i];
            var spot = s_spots[i + 1];
            if (i == 0) Place(moved, s_spots[0] with { darkIntensity = spot.darkIntensity });
            step.Join(moved.Rect.TweenAnchoredX(spot.x, m_moveDuration).SetEase(Ease.InOutQuad));
            step.Join(moved.Transform.TweenScale(spot.localscale, m_moveDuration).SetEase(Ease.InOutQuad));
            step.Join(moved.TweenDarkness(spot.darkIntensity, m_moveDuration).SetEase(Ease.InOutQuad));
        }
        return step.SetTarget(Owner).Wait(Owner.DestroyToken);
    }

    /// <summary>The last one is out of sight and repeats the number before it.</summary>
    private void Number(int level)
    {
        for (var i = 0; i < m_levelCases.Length; i++) m_levelCases[i].Init(level + Math.Max(0, Current - i));
    }

    private void Light(int i) =>
        m_levelCases[i].SetState(i < Current ? LevelCase.State.Wait : i == Current ? LevelCase.State.MoveIn : LevelCase.State.MoveOut);

    private static void Place(LevelCase shown, LevelCaseSpot spot)
    {
        shown.Rect.AnchoredPosition = shown.Rect.AnchoredPosition with { X = spot.x };
        shown.Transform.LocalScale = new(spot.localscale);
        shown.Darkness = spot.darkIntensity;
    }
}
