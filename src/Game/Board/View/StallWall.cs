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
            Shelf("pantry-jars", -1230, 1070),
            Shelf("pantry-pots", -1130, 1530),
            Shelf("pantry-pots", 1130, 1110),
            Shelf("pantry-jars", 1230, 1610),
        };

        Vector3 Place(float y, float x = 0) => ArtScale.Stall.Point(background.Sprite!.Size, background.Sprite.Size.X / 2 + x, y);

        // Only wide windows show the shelves. They lie in the dusk, so that nobody takes their goods for food.
        SceneObject Shelf(string art, float x, float y)
        {
            var shelf = ArtScale.Stall.Draw(art, background.SortingOrder + 1);
            shelf.Color = "#9C84C8";
            return new SceneObject("Pantry") { shelf }.At(Place(y, x));
        }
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
