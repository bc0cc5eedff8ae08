namespace Runtime.Gameplay;

/// <summary>Something whose movement must end before the level may go on.</summary>
public interface IAnimate
{
    bool IsAnimating { get; }
}
