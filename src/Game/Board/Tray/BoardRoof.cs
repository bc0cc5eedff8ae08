namespace Runtime.Gameplay;

/// <summary>
/// Keeps the board below the belt and the parked cart, so that neither hides a grill. While the board moves, and for the moment in
/// which a finger may still be on its way to where food was, nothing can be tapped.
/// </summary>
public sealed class BoardRoof : Component
{
    /// <summary>Pixels of the stall's picture in a second.</summary>
    private const float Speed = 330;
    private const float Reaction = .15f;

    private IDisposable? _hold;
    private float _rest;

    public required CacheHoles Tray { get; init; }
    public required BoardFit Fit { get; init; }

    protected override void OnFrame()
    {
        Fit.CounterEdge = Tray.CounterEdge;
        var wanted = MathF.Max(Fit.ClothEdge, Tray.LowerEdge);
        if (!GameDirector.Instance.LevelLoaded || !Fit.MovesFor(wanted)) // also behind the loading screen
        {
            Fit.Roof = wanted;
            _rest += Time.Delta;
            if (_rest > Reaction || !GameDirector.Instance.LevelLoaded) GiveTapsBack();
            return;
        }
        if (_hold == null && Input.PointerIsDown) return; // the food under the finger stays there until it is tapped
        _hold ??= GameDirector.Instance.HoldInteraction();
        _rest = 0;
        var way = wanted - Fit.Roof;
        Fit.Roof = MathF.Abs(way) <= Speed * Time.Delta ? wanted : Fit.Roof + MathF.CopySign(Speed * Time.Delta, way);
    }

    protected override void OnDestroyed() => GiveTapsBack();

    private void GiveTapsBack()
    {
        _hold?.Dispose();
        _hold = null;
    }
}
