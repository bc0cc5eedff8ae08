namespace Runtime.Gameplay;

/// <summary>Something with a fixed set of holes below it.</summary>
public abstract class HoleContainer<T> : DisposableEntity where T : Hole
{
    [NotCopied] protected T[] _holes = [];

    protected override void OnCreated()
    {
        _holes = [.. Owner.GetAllInChildren<T>(includeInactive: true)];
        for (var i = 0; i < _holes.Length; i++)
        {
            _holes[i].Name = "Hole " + i;
            _holes[i].RegisterOnChange(OnChildHoleChange);
        }
    }

    /// <summary>An item came to rest in one of the holes, or left it.</summary>
    protected abstract void OnChildHoleChange(bool isLinking);

    public override void Dispose()
    {
        foreach (var hole in _holes) hole.ResetHole();
    }
}
