namespace Orlexia.MagicCauldron;

/// <summary>The pot of the current stage, with the stage's number on its belly.</summary>
public sealed class PotSkinImage : Component, IPotAppearance, INeedsRect
{
    private MagicCauldronService _service = null!;
    private Image _potImage = null!;
    private Image potMaskImg = null!;
    private Scale2DTweener _reverseBouncyTweener = new();

    internal SceneObject Mask => potMaskImg.Owner;

    /// <param name="number">The label for the stage's number.</param>
    /// <param name="brew">What rises out of the pot, behind its front.</param>
    internal static PotSkinImage Build(out Label number, UiPart brew = default)
    {
        var pot = new PotSkinImage();
        pot._potImage = Ui.Picture("pot-cauldron-3", 540).Pivot(.5f, .1f);
        pot._potImage.Owner.With([
            pot,
            Ui.Particles(CauldronUi.Bubbles).At(0, 100),
            brew,
            pot.potMaskImg = Ui.Picture("pot-cauldron-3-mask", 540).Off(),
            number = Ui.Text("", 84, TextStyle.Gold).Size(110, 110).At(0, -75),
        ]);
        pot._reverseBouncyTweener = new()
        {
            _duration = .5f,
            loopAmount = 4,
            _transform = pot._potImage.Rect,
            _curveX = Curve.Smooth((0, 1), (.3f, 1.07f), (.65f, .96f), (1, 1)),
            _curveY = Curve.Smooth((0, 1), (.3f, .92f), (.65f, 1.07f), (1, 1)),
        };
        return pot;
    }

    public void Init(MagicCauldronService service) => _service = service;

    public void UpdatePotSkin(int skinId) => LoadSprites().Forget(Name);

    public Task PlayBouncyTween() => _reverseBouncyTweener.Play(Owner.DestroyToken);

    private async Task LoadSprites()
    {
        _potImage.Sprite = await _service.GetPotSprite() ?? _potImage.Sprite;
        potMaskImg.Sprite = await _service.GetPotMask() ?? potMaskImg.Sprite;
    }
}

/// <summary>Lets two curves set the width and height scale of an object, so that it squashes and stretches.</summary>
public sealed class Scale2DTweener : ICopiedWithOwner
{
    public float _duration;
    /// <summary>Below 1, it repeats until it is cancelled.</summary>
    public int loopAmount = 1;
    public Transform? _transform;
    public Curve? _curveX;
    public Curve? _curveY;

    public async Task Play(CancellationToken token = default)
    {
        if (_transform is not { } target || _curveX is not { } x || _curveY is not { } y || _duration <= 0) return;
        var passes = Tween.Share(_duration, share => target.LocalScale = new(x.Evaluate(share), y.Evaluate(share), target.LocalScale.Z));
        await passes.SetEase(Ease.Linear).SetLoops(loopAmount < 1 ? -1 : loopAmount).SetTarget(target.Owner).Wait(token);
    }
}
