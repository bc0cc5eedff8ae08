namespace LiveOps;

/// <summary>Lets a background picture drift from one random point to the next.</summary>
public sealed class MoveUIBackground : Component
{
    private Vector2 m_targetPosition;

    public UiRect? background { get; set; }
    /// <summary>Units per second.</summary>
    public float moveSpeed { get; set; } = 25;
    /// <summary>How far the points lie from the anchor, on each axis.</summary>
    public float moveRange { get; set; } = 500;

    protected override void OnStart()
    {
        if (background == null) Log.Error("The background rectangle is not assigned.");
        else PickTarget();
    }

    protected override void OnFrame()
    {
        if (background == null) return;
        var way = m_targetPosition - background.AnchoredPosition;
        var distance = way.Length();
        var step = MathF.Min(moveSpeed * Time.Delta, distance); // a longer step would swing around the target for good
        if (distance > 0) background.AnchoredPosition += way / distance * step;
        if (distance - step < 1) PickTarget();
    }

    private void PickTarget() => m_targetPosition = new(Dice.Range(-moveRange, moveRange), Dice.Range(-moveRange, moveRange));
}
