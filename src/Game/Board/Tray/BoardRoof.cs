using Runtime.Gameplay.Manager;

namespace Runtime.Gameplay;

/// <summary>Keeps the board below the belt and the parked cart, so that neither hides a grill.</summary>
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
        var way = wanted - Fit.Roof;
        var jumps = !GameDirector.Instance.LevelLoaded; // behind the loading screen
        Fit.Roof = jumps || MathF.Abs(way) <= Speed * Time.Delta ? wanted : Fit.Roof + MathF.CopySign(Speed * Time.Delta, way);
    }
}
