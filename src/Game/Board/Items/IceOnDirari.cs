namespace Runtime.Gameplay;

/// <summary>Ice around an item: three closing boxes break it. It shows a flake for each hit that is left.</summary>
public sealed class IceOnDirari : ItemCover
{
    private const int Hits = 3, ShardTime = 1500;
    /// <summary>Food is shown smaller, so that it fits into the block.</summary>
    private const float FrozenSize = .84f;
    private static readonly Vector2 s_block = new Vector2(122, 135) / 127 * GoodsItem.PictureSize;

    public required SpriteRenderer Front { get; init; }
    public required SpriteRenderer Back { get; init; }

    public int IceHitRemaining { get; private set; }

    /// <summary>Adds hidden ice to the picture of an item.</summary>
    internal static IceOnDirari Build(SpriteRenderer food)
    {
        var ice = new IceOnDirari { Food = food, Front = new() { Size = s_block }, Back = new() { Size = s_block } };
        food.Owner.Add(new SceneObject("Ice") { ice, new SceneObject("Back") { ice.Back }, new SceneObject("Front") { ice.Front } }.Off());
        return ice;
    }

    public void Setup()
    {
        Dispose();
        Owner.SetActive(true);
        Show(Hits);
    }

    /// <summary>One crack more; true when the ice broke with it.</summary>
    public bool OnHit()
    {
        if (IceHitRemaining == 0) return false;
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_ice_hit);
        Crack(IceHitRemaining - 1);
        return IceHitRemaining == 0;
    }

    /// <summary>Without a sound.</summary>
    public void BreakIceImmediately() => Crack(0);

    public async Task Deactivate(bool waitForAnim)
    {
        if (waitForAnim) await Frames.Milliseconds(ShardTime, Life);
        Dispose();
    }

    public override void Dispose()
    {
        Show(0);
        base.Dispose();
    }

    protected override void OnLateFrame()
    {
        Follow(Back, -1, shade: 1);
        Follow(Front, 1, shade: 1);
    }

    private void Crack(int hitsLeft)
    {
        Show(hitsLeft);
        BoardEffects.Play(BoardEffects.IceShards[hitsLeft], Transform.Position);
        Tween.KillAll(Owner, complete: true);
        if (hitsLeft > 0) Transform.TweenShakeAngle(9, .3f, vibrations: 16);
        else Deactivate(waitForAnim: true).Forget(ToString());
    }

    private void Show(int hitsLeft)
    {
        IceHitRemaining = hitsLeft;
        Front.Sprite = hitsLeft > 0 ? Art.Get($"mech-ice-{hitsLeft}") : null;
        Back.Sprite = hitsLeft > 1 ? Art.Get($"mech-ice-{hitsLeft}-back") : null;
        Food.Size = new(GoodsItem.PictureSize * (hitsLeft > 0 ? FrozenSize : 1));
    }
}
