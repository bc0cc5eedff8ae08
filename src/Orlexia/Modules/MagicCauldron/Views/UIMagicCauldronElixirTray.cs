/*
 * Keeps what one slot holds and turns it into pictures. The state is colorIdx, isTrueColor and
 * Elixir, and Refresh draws the first two. A bottle that begins to move hides the slot's picture
 * with HideElixirImage, and a later Refresh brings it back. When a guess is judged, KeepColor lets
 * the bottle go and SetNonInteractable plays Glow or Break. Init must run before a slot gets a
 * colour, since Refresh then asks the service for it.
 */
using Anim = Orlexia.MagicCauldron.UIMagicCauldronElixir.EMagicCauldronElixir;

namespace Orlexia.MagicCauldron;

/// <summary>The place of one bottle: a coaster to pick it from, or an arch of a guess. It draws the resting bottle or its shards.</summary>
public sealed partial class UIMagicCauldronElixirTray : Component, INeedsRect
{
    private const float animTime = .24f;

    /// <summary>False for found slots and for those of earlier guesses: a tap then only explains them.</summary>
    public bool interactable;
    [NotCopied] public UIMagicCauldronElixir? Elixir;
    private int id = -1;
    /// <summary>
    /// -1 means empty: Refresh then shows neither bottle nor shards, though a found slot can still
    /// be lit.
    /// </summary>
    private int colorIdx = -1;
    private bool isTrueColor;
    private Action<UIMagicCauldronElixirTray>? OnClick;
    private MagicCauldronService _Service = null!;
    private IToolTipService toolTipService = null!;

    public int ID => id;
    public bool IsDefaultTray { get; set; }
    /// <summary>Where bottles land.</summary>
    public UiRect MoveRect => elixirHolder;

    public void Init(int id, int colorIdx, bool isTrueColor, Action<UIMagicCauldronElixirTray>? onClick, MagicCauldronService service,
        IToolTipService toolTip, bool isFirstTile, bool isLastTile)
    {
        this.id = id;
        this.colorIdx = colorIdx;
        this.isTrueColor = isTrueColor;
        OnClick = onClick;
        _Service = service;
        toolTipService = toolTip;
        // Callers that want a locked slot clear this after Init, as the shelf does for found
        // slots.
        interactable = true;
        // Stops a fade left over from Glow, which is tagged with this and would overwrite the
        // alpha set below.
        Tween.KillAll(this);
        rightChoose.SetActive(isTrueColor);
        rightChoose.Get<CanvasGroup>()!.Alpha = 1;
        // Break leaves the bottle at scale 0, so without this a reused slot would show none.
        elixirImg.SetScale(Vector3.One);
        brokenImg.SetScale(Vector3.One);
        PlayAnim(Anim.Idle, isLoop: true);
        Refresh();
        // Of three slots, the first gets a mirrored end tile, the second a middle tile and the
        // third an end tile as drawn. A lone slot is both first and last and is not mirrored.
        LayTiles(isFirstTile || isLastTile ? outSprite : middleSprite, mirrored: isFirstTile && !isLastTile);
    }

    /// <summary>Takes a bottle from the slot that it was in. It is drawn at the next <see cref="Refresh"/>.</summary>
    public void SetElixir(UIMagicCauldronElixir elixir)
    {
        elixir.LinkTray(this);
        isTrueColor = true;
        colorIdx = elixir.ID;
        Elixir = elixir;
    }

    /// <summary>
    /// Marks the slot as taken without linking the bottle or changing the picture, so that
    /// GetIndexEmptyTray already passes it over.
    /// </summary>
    public void ReserveSlot(UIMagicCauldronElixir elixir) => Elixir = elixir;

    public void RemoveElixir()
    {
        colorIdx = -1;
        Elixir = null;
        Refresh();
    }

    /// <summary>Lets go of its bottle and keeps showing this colour.</summary>
    public void KeepColor(int color)
    {
        // A bottle linked here answers by calling RemoveElixir, which resets colorIdx to -1, so
        // the colour has to be set afterwards.
        Elixir?.LinkTray(null);
        colorIdx = color;
        isTrueColor = true;
        Refresh();
    }

    public void HideElixirImage() => elixirImg.SetActive(false);

    public void Refresh()
    {
        if (!this.IsAlive()) return;
        elixirImg.SetActive(colorIdx >= 0 && isTrueColor);
        brokenImg.SetActive(colorIdx >= 0 && !isTrueColor);
        _glow?.SetActive(colorIdx >= 0);
        if (colorIdx < 0) return;
        var color = _Service.GetElixirColor(colorIdx);
        UIMagicCauldronElixir.ChangeSkin(elixirImg, colorIdx);
        brokenImg.Sprite = Owner.SiblingIndex % 2 == 0 ? dead1 : dead2;
        brokenImg.Color = color;
        _mark.Sprite = Art.Get("pot-mark-" + UIMagicCauldronElixir.GetInitSkinName(colorIdx).ToLowerInvariant());
        fxColor.Color = color;
        _glow?.Color = color.WithAlpha(.7f);
    }

    public void OnClickElixir()
    {
        if (interactable) OnClick?.Invoke(this);
        else Explain(elixirImg, LocalizationConstants.UIMAGICCAULDRONELIXIRTRAY_CORRECT_TOOLTIP);
    }

    public void OnClickBroken() => Explain(brokenImg, LocalizationConstants.UIMAGICCAULDRONELIXIRTRAY_WRONG_TOOLTIP);

    public void PlayAnim(Anim anim, bool isLoop) => UIMagicCauldronElixir.Play(elixirImg, anim, isLoop);
    public void AddAnim(Anim anim, bool isLoop) => UIMagicCauldronElixir.Play(elixirImg, anim, isLoop, queued: true);

    /// <summary>Tells the player about this slot: a right bottle lights its arch, a wrong one bursts.</summary>
    public async Task SetNonInteractable(bool isTrueColor, CancellationToken token)
    {
        interactable = false;
        // No Refresh follows here, as it would swap in the shards at once; Break refreshes only
        // when the whole bottle has shrunk away.
        this.isTrueColor = isTrueColor;
        elixirImg.SetActive(true);
        if (!isTrueColor) await Break(token);
        else if (!rightChoose.ActiveSelf) await Glow(token);
    }

    public async Task HideFx()
    {
        await Frames.Milliseconds(300, Owner.DestroyToken);
        fxSuccess.SetActive(false);
    }

    protected override void OnCreated()
    {
        elixir.Clicked += OnClickElixir;
        broken.Clicked += OnClickBroken;
    }

    private async Task Glow(CancellationToken token)
    {
        rightChoose.SetActive(true);
        _ = rightChoose.Get<CanvasGroup>()!.TweenAlpha(1, 2 * animTime).From(0f).SetTag(this);
        // HideFx switched the sparks off after any earlier glow.
        fxSuccess.SetActive(true);
        fxSuccess.Play();
        PlayAnim(Anim.Glowing, isLoop: false);
        AddAnim(Anim.Idle, isLoop: true);
        CauldronSounds.Play(soundCorrect);
        await Frames.Milliseconds(500, token);
        // Not awaited: the caller goes on after 500 ms, while the sparks are switched off about
        // 300 ms later.
        HideFx().Forget(Name);
    }

    private async Task Break(CancellationToken token)
    {
        fxFailed.Play();
        fxColor.Play();
        CauldronSounds.Play(soundBreakGlass);
        PlayAnim(Anim.Broken, isLoop: false);
        await elixirImg.Transform.TweenScale(0, animTime).SetEase(Ease.InBack).Wait(token);
        Refresh();
        await brokenImg.Transform.TweenScale(1, animTime).From(Vector3.Zero).SetEase(Ease.OutBack).Wait(token);
    }

    private void Explain(Graphic picture, string key)
    {
        IOptionalService<IAudioService>.Service?.PlaySoundClick();
        toolTipService.ShowTextAt(picture.Rect, key);
    }
}
