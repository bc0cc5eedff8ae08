namespace Runtime.UI;

/// <summary>Answers every press of the screen with a <see cref="TouchEffect"/>, in all scenes.</summary>
public sealed class TouchEffectController : Component
{
    private const int _initialSpawnCount = 5, Order = 1000;
    private readonly Queue<TouchEffect> _touchEffectsQueue = new();

    /// <summary>From now on, until the game is closed. A second call changes nothing.</summary>
    public static void Open()
    {
        if (Scenes.FindFirst<TouchEffectController>() == null)
            Scenes.Kept.Add(Ui.Screen("Touches", Order).With(Ui.Box("Units").With(new PictureUnits(), new TouchEffectController())));
    }

    protected override void OnFrame()
    {
        if (Input.PointerWentDown) DisplayTouchEffect(Input.PointerPosition);
    }

    private void DisplayTouchEffect(Vector2 screenPosition)
    {
        if (_touchEffectsQueue.Count == 0) CreatePool();
        var effect = _touchEffectsQueue.Dequeue();
        effect.Transform.Position = screenPosition.WithZ();
        effect.Owner.SetActive(true);
    }

    /// <summary>Hasty fingers get as many as they need.</summary>
    private void CreatePool()
    {
        for (var i = 0; i < _initialSpawnCount; i++)
        {
            var effect = TouchEffect.Build();
            effect.OnEndEffectCallback = ReturnToPool;
            Owner.Add(effect.Owner);
            _touchEffectsQueue.Enqueue(effect);
        }
    }

    private void ReturnToPool(TouchEffect effect)
    {
        effect.Owner.SetActive(false);
        _touchEffectsQueue.Enqueue(effect);
    }
}
