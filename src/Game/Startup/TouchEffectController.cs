namespace Runtime.UI;

/// <summary>Answers every press of the screen with a <see cref="TouchEffect"/>, in all scenes.</summary>
public sealed class TouchEffectController : OnlyOne<TouchEffectController>
{
    private const int _initialSpawnCount = 5, Order = 1000;
    private readonly Queue<TouchEffect> _touchEffectsQueue = new();

    public static TouchEffectController? Instance => Current;

    /// <summary>Shows touch effects until the game is closed. A second call does nothing.</summary>
    public static void Open()
    {
        if (Instance != null) return;
        Scenes.Kept.Add(Ui.Screen("Touches", Order).With(Ui.Box("Units").With(new PictureUnits(), new TouchEffectController())));
    }

    protected override void OnStart()
    {
        if (IsAccepted) InitializePool();
    }

    public void InitializePool()
    {
        CleanPool();
        CreatePool();
    }

    /// <summary>Destroys the idle effects. Those that show come back, and the next press makes more if it must.</summary>
    public void CleanPool()
    {
        while (_touchEffectsQueue.TryDequeue(out var effect)) effect.Owner.Destroy();
    }

    protected override void OnFrame()
    {
        if (IsAccepted && Input.PointerWentDown) DisplayTouchEffect(Input.PointerPosition);
    }

    public void DisplayTouchEffect(Vector2 screenPosition)
    {
        if (_touchEffectsQueue.Count == 0) CreatePool();
        var effect = _touchEffectsQueue.Dequeue();
        effect.Transform.Position = screenPosition.WithZ();
        effect.SetVisibility(true);
    }

    /// <summary>Fills the pool, which grows when presses come faster than effects end.</summary>
    private void CreatePool()
    {
        for (var i = 0; i < _initialSpawnCount; i++)
        {
            var effect = TouchEffect.Build();
            effect.Init(ReturnToPool);
            Owner.Add(effect.Owner);
            _touchEffectsQueue.Enqueue(effect);
        }
    }

    private void ReturnToPool(TouchEffect effect)
    {
        effect.SetVisibility(false);
        _touchEffectsQueue.Enqueue(effect);
    }
}
