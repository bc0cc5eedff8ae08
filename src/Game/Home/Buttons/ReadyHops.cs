namespace LiveOps.UI;

/// <summary>Lets the ready feature buttons below it hop in turn, one every few seconds, so that two never move at once.</summary>
public sealed class ReadyHops : Component
{
    private const float Period = 3, HopSeconds = .6f, HopHeight = 26;

    private readonly List<FeatureFace> _faces = [];
    private FeatureFace? _hopping;
    private float _restY;
    private float _time;
    private int _turn;

    public void Add(FeatureFace face) => _faces.Add(face);
    public void Remove(FeatureFace face) => _faces.Remove(face);

    protected override void OnFrame()
    {
        _time += Time.UnscaledDelta;
        if (_hopping.IsAlive()) Hop(_hopping.Hopper, MathF.Min(1, _time / HopSeconds));
        if (_time < Period) return;
        _time = 0;
        _hopping = NextReady();
        _restY = _hopping?.Hopper.AnchoredPosition.Y ?? 0;
    }

    /// <summary>One high hop and a small one after it.</summary>
    private void Hop(UiRect hopper, float share)
    {
        var lift = MathF.Abs(MathF.Sin(share * MathF.Tau)) * (1 - share) * HopHeight;
        hopper.AnchoredPosition = hopper.AnchoredPosition with { Y = _restY + lift };
    }

    private FeatureFace? NextReady()
    {
        for (var tried = 0; tried < _faces.Count; tried++)
        {
            _turn = (_turn + 1) % _faces.Count;
            if (_faces[_turn].IsReady) return _faces[_turn];
        }
        return null;
    }
}
