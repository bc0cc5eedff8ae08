namespace Runtime.Gameplay;

/// <summary>Tells whether anything in the level is still moving.</summary>
public sealed class AnimatingSystem : BaseManager
{
    private readonly List<IAnimate> _animates = [];

    public void Register(IAnimate animate)
    {
        if (!_animates.Contains(animate)) _animates.Add(animate);
    }

    public void UnRegister(IAnimate animate) => _animates.Remove(animate);

    public bool IsAnimating()
    {
        foreach (var animate in _animates)
            if (animate.IsAnimating) return true;
        return false;
    }

    public override void HandleLevelDisposed() => _animates.Clear();
    protected override void OnDisabled() => _animates.Clear();
}

/// <summary>Something whose movement must end before the level may go on.</summary>
public interface IAnimate
{
    bool IsAnimating { get; }
}
