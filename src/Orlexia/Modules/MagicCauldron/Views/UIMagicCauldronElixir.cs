namespace Orlexia.MagicCauldron;

/// <summary>
/// The bottle of one colour. It is seen only while it moves: at rest its slot draws it. Each move outdates the one before,
/// so that an interrupted move does not hide the bottle.
/// </summary>
public sealed partial class UIMagicCauldronElixir : Component, INeedsRect
{
    public enum EMagicCauldronElixir { None, Broken, Glowing, Idle, PourWater, Jump_In }

    private static readonly string[] animations = ["<None>", "Action_01/Broken", "glowing", "idle", "pouring", "jump_in"];
    private static readonly string[] skins = ["Blue", "Green", "Orange", "Pink", "Purple", "Red", "Yellow"];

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
}
