namespace Runtime.Gameplay;

/// <summary>Foil that hides which item it wraps until that comes to the front.</summary>
public sealed class FoilOnDirari : ItemCover
{
    private const float TearTime = .25f;
    /// <summary>Foil stays bright in the back row: it takes only this share of the shade.</summary>
    private const float Shade = .4f;

    private float _torn;

    /// <summary>The packet.</summary>
    public required SpriteRenderer staticVisual { get; init; }

    /// <summary>Adds hidden foil to the picture of an item.</summary>
    internal static FoilOnDirari Build(SpriteRenderer food)
    {
        var packet = new SpriteRenderer { Sprite = Art.Get("mech-foil"), Size = new(GoodsItem.PictureSize * 1.08f) };
        var foil = new FoilOnDirari { Food = food, staticVisual = packet };
        food.Owner.Add(new SceneObject("Foil") { foil, packet }.Off());
        return foil;
    }

    public void Setup()
    {
        Dispose();
        Owner.SetActive(true);
        Food.Visible = false;
    }

    /// <summary>With animation the packet swells and bursts into pieces.</summary>
    public void Deactivate(bool withAnim)
    {
        if (!withAnim)
        {
            Dispose();
            return;
        }
        Food.Visible = true;
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_tear_foil);
        BoardEffects.Play(BoardEffects.FoilPieces, Transform.Position);
        Sequence.Create()
            .Append(Transform.TweenScale(new Vector3(1.5f, 1.2f, 1), TearTime).SetEase(Ease.OutCubic))
            .Join(Tween.Share(TearTime, share => _torn = share))
            .OnComplete(OnUnpackComplete).SetTarget(Owner);
    }

    private void OnUnpackComplete() => Deactivate(withAnim: false);

    public override void Dispose()
    {
        _torn = 0;
        Food.Visible = true;
        base.Dispose();
    }

    protected override void OnLateFrame()
    {
        Follow(staticVisual, 1, Shade);
        staticVisual.Color = staticVisual.Color.WithAlpha(Food.Color.A * (1 - _torn));
    }
}
