namespace Runtime.Gameplay;

/// <summary>
/// Keeps the board below the belt and the parked cart, so that neither hides a grill. The board gives way while the cart is loaded,
/// when nothing can be tapped anyway, and stays there until the level ends: no grill moves away under a finger.
/// </summary>
public sealed class BoardRoof : Component
{
    /// <summary>Pixels of the stall's picture in a second.</summary>
    private const float Speed = 330;

    public required CacheHoles Tray { get; init; }
    public required BoardFit Fit { get; init; }

    protected override void OnFrame()
    {
        Fit.CounterEdge = Tray.CounterEdge;
        var wanted = MathF.Max(Fit.ClothEdge, Tray.LowerEdge);
        Fit.Roof = GameDirector.Instance.LevelLoaded ? MathF.Max(Fit.Roof, MathF.Min(wanted, Fit.Roof + Speed * Time.Delta)) : wanted;
    }
}
