namespace Runtime;

/// <summary>
/// Takes the game's HUD into the world as long as it is active. There a shade lies over the HUD as over the board, and keeps taps from
/// both.
/// </summary>
internal sealed class HudInWorld : Component
{
    protected override void OnEnabled() => Show(CanvasKind.Camera);
    protected override void OnDisabled() => Show(CanvasKind.Overlay);

    private static void Show(CanvasKind kind)
    {
        if (GameDirector.Current is not { } director) return;
        foreach (var part in (Component[])[director.MainScreen, director.StarController])
            if (part.IsAlive()) part.Owner.GetInParents<Canvas>()!.Root.Kind = kind;
    }
}
