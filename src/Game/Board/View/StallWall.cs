using Runtime.Definition;
using Runtime.Gameplay.Manager;

namespace Runtime.Gameplay;

/// <summary>Paints the wall behind the grills in the colour of a hard or a super hard level.</summary>
public sealed class StallWall : Component
{
    private GameEventDispatcher? _hub;

    public required SpriteRenderer Paint { get; init; }

    /// <summary>Lies on the stall's background, under the pattern of its wall.</summary>
    public static SceneObject Build(SpriteRenderer background)
    {
        var paint = ArtScale.Stall.Draw("stall-wall-hard", background.SortingOrder + 1);
        paint.Visible = false;
        return new("Wall")
        {
            new StallWall { Paint = paint },
            new SceneObject("Paint") { paint }.At(Place(1551)),
            new SceneObject("Pattern") { ArtScale.Stall.Draw("stall-wall", background.SortingOrder + 2) }.At(Place(1481)),
        };

        Vector3 Place(float y) => ArtScale.Stall.Point(background.Sprite!.Size, background.Sprite.Size.X / 2, y);
    }

    protected override void OnStart()
    {
        _hub = GameDirector.EventDispatcher;
        _hub.GameActionProceeded += OnGameActionProceeded;
    }

    protected override void OnDestroyed() => _hub?.GameActionProceeded -= OnGameActionProceeded;

    private void OnGameActionProceeded(GameActionType action)
    {
        if (action != GameActionType.LevelStarted) return;
        var ending = GameDirector.Instance.GameDifficultyManager.PictureEnding;
        Paint.Visible = ending != "";
        if (Paint.Visible) Paint.Sprite = Art.Get("stall-wall" + ending);
    }
}
