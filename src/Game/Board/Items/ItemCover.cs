namespace Runtime.Gameplay;

/// <summary>
/// Base of ice and foil. A cover hangs on its item's picture, so it squashes and flies with it, and takes on the picture's
/// sorting, shade and transparency in every frame.
/// </summary>
public abstract class ItemCover : DisposableEntity
{
    /// <summary>The picture of the food.</summary>
    public required SpriteRenderer Food { get; init; }

    /// <summary>Sorts a picture of the cover so many orders before the food, and gives it this share of the food's shade.</summary>
    protected void Follow(SpriteRenderer part, int orders, float shade)
    {
        if (part.SortingLayer != Food.SortingLayer) part.SortingLayer = Food.SortingLayer;
        part.SortingOrder = Food.SortingOrder + orders;
        part.Color = Color.Lerp(Color.White, Food.Color, shade).WithAlpha(Food.Color.A);
    }

    /// <summary>Hides the cover at once, and ends what it was playing.</summary>
    public override void Dispose()
    {
        EndLife();
        Tween.KillAll(Owner);
        Transform.SetLocal(Vector3.Zero, Quaternion.Identity, Vector3.One);
        Owner.SetActive(false);
    }
}
