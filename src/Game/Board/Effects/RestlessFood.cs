namespace Runtime.Gameplay;

/// <summary>Now and then lets one of the front items steam and hop.</summary>
public sealed class RestlessFood : Component
{
    /// <summary>Seconds between two hops of the same item.</summary>
    private const float Patience = 30;
    private const float HopTime = .5f;
    private static readonly Curve s_height = Curve.Smooth((0, 0), (.25f, 0), (.5f, .2f), (.75f, 0), (1, 0));
    private static readonly Curve s_stretch = Curve.Smooth((0, 0), (.2f, -.12f), (.45f, .07f), (.78f, -.08f), (1, 0));

    /// <summary>A fixed seed, so that every scene begins the same way.</summary>
    private readonly RandomSource _chance = new(20);
    private GoodsItem? _hopping;
    private float _since, _wait = 1;

    // Animated in the frame hook, because tweens would allocate all the time.
    protected override void OnFrame()
    {
        _since += Time.Delta;
        if (_hopping == null)
        {
            if (_since >= _wait) ChooseNext();
            return;
        }
        var share = _since / HopTime;
        var goesOn = share < 1 && _hopping.Rests;
        Pose(_hopping.Renderer.Transform, goesOn ? share : 0);
        if (!goesOn) _hopping = null;
    }

    /// <summary>Any item may be chosen; those that cannot hop now let their turn pass.</summary>
    private void ChooseNext()
    {
        var items = GameDirector.Instance.EntitiesManager.GoodsItems;
        _since = 0;
        _wait = _chance.Range(.5f, 1.5f) * Patience / Math.Max(1, items.Count);
        if (items.Count == 0 || items[_chance.Range(0, items.Count)] is not { Rests: true } item) return;
        _hopping = item;
        item.Steam();
    }

    private static void Pose(Transform picture, float share)
    {
        var stretch = s_stretch.Evaluate(share);
        picture.LocalPosition = new(0, s_height.Evaluate(share), 0);
        picture.LocalScale = new(1 - stretch, 1 + stretch, 1);
    }
}
