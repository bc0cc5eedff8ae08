namespace Orlexia.MagicCauldron;

/// <summary>
/// The bottle of one colour. It is seen only while it moves: at rest its slot draws it. Each move outdates the one before,
/// so that an interrupted move does not hide the bottle.
/// </summary>
public sealed class UIMagicCauldronElixir : Component, INeedsRect
{
    private const float moveTime = .5f;
    private const float jumpPower = 200;
    private const float GlideTime = .25f;
    private const int LandingMilliseconds = 375;
    private const int EntryMilliseconds = 1267;

    private static readonly Curve curve = Curve.EaseInOut;

    public enum EMagicCauldronElixir { None, Broken, Glowing, Idle, PourWater, Jump_In }

    private static readonly string[] animations = ["<None>", "Action_01/Broken", "glowing", "idle", "pouring", "jump_in"];
    private static readonly string[] skins = ["Blue", "Green", "Orange", "Pink", "Purple", "Red", "Yellow"];

    private Tween? sequenceReposition;
    private int _moveGeneration;
    private Button button = null!;
    private UiRect bottleHolder = null!;
    private UiFigure bottle = null!;
    private UiParticles _drops = null!;
    [NotCopied] private UIMagicCauldronElixirTray? tray;
    private int id;

    public UIMagicCauldronElixirTray? Tray => tray;
    public int ID => id;

    internal static UIMagicCauldronElixir Build()
    {
        var elixir = new UIMagicCauldronElixir { bottle = BuildFigure() };
        elixir._drops = Ui.Particles(new()
        {
            Art = ["pot-drop"],
            Duration = 1.7f,
            Rate = 26,
            Life = .37f,
            Direction = -90,
            Spread = 14,
            Speed = (60, 120),
            Pull = new(0, -1900),
            Size = (.5f, .8f),
        });
        elixir._drops.PlaysWhenShown = false;
        elixir.bottleHolder = Ui.Box("Holder", 128, 160).With(elixir._drops, elixir.bottle).Rect;
        elixir.button = elixir.bottleHolder.Owner.Tappable(new Button());
        Ui.Box("Bottle", 156, 196).Off().With(elixir, elixir.bottleHolder.Owner);
        return elixir;
    }

    internal static UiFigure BuildFigure() => Ui.Box(new UiFigure("pot-bottle", "idle"), 128, 160).Named("Elixir");

    public static string GetInitSkinName(int index) => skins.ElementAtOrDefault(index) ?? "default";
    public static void ChangeSkin(UiFigure graphic, int index) => graphic.Player.Skin = GetInitSkinName(index);

    internal static void Play(UiFigure graphic, EMagicCauldronElixir anim, bool isLoop, bool queued = false)
    {
        if (anim == EMagicCauldronElixir.None) return;
        var loops = isLoop && anim != EMagicCauldronElixir.Glowing;
        if (queued) graphic.Player.Queue(animations[(int)anim], loops);
        else graphic.Player.Play(animations[(int)anim], loops);
    }

    public void Init(int index)
    {
        id = index;
        Name = GetInitSkinName(index);
        ChangeSkin(bottle, index);
        tray = null;
    }

    public void OnClick() => tray?.OnClickElixir();

    /// <summary>Leaves its slot, which is emptied, for another one or for none.</summary>
    public void LinkTray(UIMagicCauldronElixirTray? tray)
    {
        if (this.tray != tray && this.tray?.Elixir == this) this.tray.RemoveElixir();
        this.tray = tray;
    }

    public void HideElixir()
    {
        Owner.SetActive(false);
        tray?.Refresh();
    }

    public void PlayAnim(EMagicCauldronElixir anim, bool isLoop) => Play(bottle, anim, isLoop);
    public void ResetAnimation() => bottle.Player.Clear();
    public void SetAnimFlip(bool isFlip) => bottle.FlipX = isFlip;

    /// <summary>Tips over and lets its colour run out.</summary>
    public void Pour(Color color)
    {
        PlayAnim(EMagicCauldronElixir.PourWater, isLoop: false);
        _drops.Color = color;
        _drops.At(bottle.FlipX ? 58 : -58, -46);
        Sequence.Create().InsertCallback(.3f, _drops.Play).SetTarget(Owner);
    }

    protected override void OnCreated() => button.Clicked += OnClick;

    protected override void OnDisabled()
    {
        _moveGeneration++;
        IsReposition = false;
        IsJumping = false;
        bottle.Player.Speed = 1;
        SetAnimFlip(false);
        Tween.KillAll(Owner);
    }

    [field: NotCopied] public bool IsReposition { get; private set; }
    [field: NotCopied] public bool IsJumping { get; private set; }

    /// <summary>The scale that <paramref name="target"/> needs to look as large as <paramref name="source"/>.</summary>
    public static Vector3 CopyLossyScale(Transform source, Transform target) =>
        new(source.WorldScale.XY() / (target.Parent?.WorldScale.XY() ?? Vector2.One), 1);

    /// <summary>Begins every move: the bottle takes the place of its slot's picture. One that glides goes on from where it is.</summary>
    public void ReadyToMove()
    {
        var wasGliding = IsReposition;
        _moveGeneration++;
        IsReposition = false;
        Tween.KillAll(Owner);
        Transform.LocalScale = Vector3.One;
        Owner.SetActive(true);
        tray?.HideElixirImage();
        if (!wasGliding) ResetPosition();
    }

    public void ResetPosition()
    {
        if (tray == null) return;
        Transform.Position = tray.MoveRect.Position;
        bottleHolder.LocalScale = CopyLossyScale(tray.MoveRect, bottleHolder);
    }

    /// <summary>Somersaults to its slot. <paramref name="onComplete"/> runs when it has landed, unless another move has begun.</summary>
    public async Task JumpToTray(Action? onComplete)
    {
        sequenceReposition?.Kill();
        var generation = _moveGeneration;
        IsReposition = false;
        IsJumping = true;
        PlayAnim(EMagicCauldronElixir.Jump_In, isLoop: false);
        Play(bottle, EMagicCauldronElixir.Idle, isLoop: true, queued: true);
        if (tray != null) await MoveTo(tray.MoveRect, moveTime, jumpPower);
        if (generation != _moveGeneration) return;
        IsJumping = false;
        await Frames.Milliseconds(LandingMilliseconds, Owner.DestroyToken);
        await Settle(generation, onComplete);
    }

    /// <summary>Glides to its slot's new place. A jumping bottle ignores this.</summary>
    public async Task Reposition(Action? onComplete)
    {
        if (IsJumping || tray == null) return;
        var generation = _moveGeneration;
        IsReposition = true;
        sequenceReposition?.Kill();
        sequenceReposition = MoveTo(tray.MoveRect, GlideTime, 0);
        await sequenceReposition;
        await Settle(generation, onComplete);
    }

    /// <summary>Pops in on its slot.</summary>
    public void StartAnim() => PopIn().Forget(Name);

    private async Task PopIn()
    {
        ResetAnimation();
        var generation = ++_moveGeneration;
        await Frames.Next(Owner.DestroyToken);
        if (generation != _moveGeneration) return;
        ReadyToMove();
        generation = _moveGeneration;
        PlayAnim(EMagicCauldronElixir.Idle, isLoop: false);
        _ = Transform.TweenScale(1, .25f).From(Vector3.Zero).SetEase(Ease.OutBack);
        await Frames.Milliseconds(EntryMilliseconds, Owner.DestroyToken);
        await Settle(generation, () => tray?.Refresh());
    }

    /// <summary>The target may move meanwhile. The arc's height is in the board's units.</summary>
    private Tween MoveTo(UiRect target, float seconds, float arc)
    {
        var start = Transform.LocalPosition;
        var startScale = bottleHolder.LocalScale;
        var move = Tween.Share(seconds, share =>
        {
            var end = Transform.Parent!.ToLocal(target.Position);
            Transform.LocalPosition = Vector3.Lerp(start, end, share) + new Vector3(0, 4 * arc * share * (1 - share), 0);
            bottleHolder.LocalScale = Vector3.Lerp(startScale, CopyLossyScale(target, bottleHolder), share);
        });
        return move.SetEase(curve).SetTarget(Owner);
    }

    /// <summary>
    /// Lets the slot draw the bottle again. On the counter this waits until the pointer is up: a tap that began on the bottle and ended on
    /// the slot's picture would be no click. The shelf never waits, because a full one is judged at once.
    /// </summary>
    private async Task Settle(int generation, Action? onComplete)
    {
        if (tray is { IsDefaultTray: true }) await Frames.Until(static () => !Input.PointerIsDown, Owner.DestroyToken);
        if (generation != _moveGeneration || !this.IsAlive()) return;
        Owner.SetActive(false);
        onComplete?.Invoke();
    }
}
