namespace Runtime;

/// <summary>
/// Takes the game's HUD into the world as long as it is active. There a shade lies over the HUD as over the board, and keeps taps from
/// both. Popups are parts of the HUD's canvas, which comes back while one is open.
/// </summary>
internal sealed class HudInWorld : Component
{
    private CanvasKind _kind;

    protected override void OnEnabled() => Show(CanvasKind.Camera);

    protected override void OnLateFrame()
    {
        var kind = GameDirector.Current?.MainScreen.IsBusy() == true ? CanvasKind.Overlay : CanvasKind.Camera;
        if (kind != _kind) Show(kind);
    }

    protected override void OnDisabled() => Show(CanvasKind.Overlay);

    private void Show(CanvasKind kind)
    {
        _kind = kind;
        if (GameDirector.Current is not { } director) return;
        foreach (var part in (Component[])[director.MainScreen, director.StarController])
            if (part.IsAlive()) part.Owner.GetInParents<Canvas>()!.Root.Kind = kind;
    }
}
