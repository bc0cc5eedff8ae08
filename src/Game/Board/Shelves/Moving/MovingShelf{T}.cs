namespace Runtime.Gameplay;

/// <summary>
/// Base of the shelves that travel along a row or a column. The shelves of one line form a loop. They speed up as the level
/// goes on, and stand still while a booster is on its way.
/// </summary>
public abstract class MovingShelf<T> : RowShelf<T>, IMovingShelf where T : ShelfLayer, new()
{
    // The lines by the rounded coordinate across them. Each kind of layer has its own.
    private static readonly PerRun<Dictionary<int, MovingItemCached>> m_VerticalItems = new(() => []), m_HorizontalItems = new(() => []);

    private Vector3 _velocity;
    private int _lineKey;
    [NotCopied] private MovingItemCached? _line;

    public required Carriage Carriage { get; init; }

    /// <summary>Local units a second; shelves travel twice as fast at the start of a level, and three times at its end.</summary>
    public float Speed { get; set; }

    private bool MoveHorizontal => MoveType is CellMoveType.LeftToRight or CellMoveType.RightToLeft;
    private bool MoveVertical => MoveType is CellMoveType.Up or CellMoveType.Down;
    private float Sign => MoveType is CellMoveType.LeftToRight or CellMoveType.Up ? 1 : -1;
    private Vector3 Axis => MoveHorizontal ? Vector3.UnitX : Vector3.UnitY;
    private float Place => Vector3.Dot(Transform.LocalPosition, Axis);
    private Dictionary<int, MovingItemCached> Lines => (MoveHorizontal ? m_HorizontalItems : m_VerticalItems).Value;

    public MovingItemCached? Line => _line is { spacing: > 0 } ? _line : null;

    public Vector3? ReturnPlace
    {
        get
        {
            var wall = GameDirector.Instance.LevelLoader.Fit;
            if (Line is not { } line || !Carriage.IsSmall && wall.Shows(Transform.Position.XY())) return null;
            var entry = Transform.LocalPosition + Axis * (line.EntryOf(Sign) - Place);
            return wall.Nearest(Transform.Parent!.ToWorld(entry).XY()).WithZ();
        }
    }

    public override void Init()
    {
        base.Init();
        Carriage.Mount(MoveType);
        if (MoveHorizontal) RegisterBoundsLimitHorizontal();
        else if (MoveVertical) RegisterBoundsLimitVertical();
    }

    private void RegisterBoundsLimitHorizontal() => JoinLine(across: Transform.LocalPosition.Y);

    private void RegisterBoundsLimitVertical() => JoinLine(across: Transform.LocalPosition.X);

    private void JoinLine(float across)
    {
        _lineKey = (int)MathF.Round(across);
        if (!Lines.TryGetValue(_lineKey, out _line)) Lines[_lineKey] = _line = new(MoveType);
        _line.Register(Owner);
        _velocity = Axis * Sign * Speed;
    }

    protected override void OnFrame()
    {
        var director = GameDirector.Instance;
        if (Line is not { } line || !director.LevelLoaded) return;
        if (CheckOutOfBounds(line)) RepositionSelfWhenOutOfBounds(line);
        else if (!director.IsBoosterBeingUsed)
            Transform.LocalPosition += _velocity * (director.GameDifficultyManager.LevelProgress / 100 + 2) * Time.Delta;
        var toNearestEnd = MathF.Min(Sign * (line.ExitOf(Sign) - Place), Sign * (Place - line.EntryOf(Sign)));
        Carriage.Follow(Place, toNearestEnd);
    }

    private bool CheckOutOfBounds(MovingItemCached line) => Sign * Place > Sign * line.ExitOf(Sign);

    private void RepositionSelfWhenOutOfBounds(MovingItemCached line) => Transform.LocalPosition += Axis * (line.EntryOf(Sign) - Place);

    public override void Dispose()
    {
        LeaveLine();
        base.Dispose();
    }

    protected override void OnDestroyed() => LeaveLine();

    private void LeaveLine()
    {
        if (_line == null) return;
        _line.items.Remove(Owner);
        if (_line.items.Count == 0) Lines.Remove(_lineKey);
        _line = null;
    }
}
