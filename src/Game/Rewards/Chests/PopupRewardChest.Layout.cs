/*
 * Lays out the reward popup and animates its wooden chest. LayAround takes any chest object, so a
 * subclass can bring its own figure and replace the two SequenceChest methods, while Build uses
 * the layered chest of AnimatedChest. That chest drops in, idles, and on opening swaps its closed
 * lid for the open one; at the same moment the clip sends "open" through AnimEventListener, which
 * leads to OnOpened.
 */
namespace LiveOps.UI;

public partial class PopupRewardChest
{
    protected const float ChestWidth = 660, ChestHeight = 640;
    /// <summary>
    /// LidTime is the moment, in seconds, at which the opening reaches its top, swaps the lids and
    /// reports "open". The clip's other keys are placed around it, between .45 and .8.
    /// </summary>
    private const float ChestY = -200, LidTime = .62f;

    private readonly Image m_title = Title();
    private readonly SceneObject m_continueGroup = Ui.Box("Continue");
    /// <summary>The fan of light out of the open chest.</summary>
    private readonly SceneObject m_openLight = Ui.Box("Open light", 1, 1).At(0, 30).Off();
    /// <summary>Turns behind the closed chest, until the brighter rays of the opening take over.</summary>
    private readonly Image m_closedLight = Theme.Rays(1300);
    /// <summary>
    /// Set by Build alone. It stays null for a popup made through LayAround only, hence the null
    /// check in ShowClosedLayout.
    /// </summary>
    private SimpleTextButton? m_watchAdsButton;
    /// <summary>
    /// AnimatedChest fills this and the three images below. A subclass that brings another chest
    /// must not reach Wrap, Dress or the base SequenceChest methods, which use them unchecked.
    /// </summary>
    private Animator m_animChest = null!;
    private Image top = null!;
    private Image bot = null!;
    private Image m_openTop = null!;

    public static SceneObject Build()
    {
        var popup = new PopupRewardChest();
        // The button must exist before LayAround, which puts it into the continue group.
        popup.m_watchAdsButton = Theme.Button("", ButtonColor.Amber, 640, 168, before: "icon-video")
            .Named("Video").At(0, -660).Follows(0).Localize(LocalizationCommon.Claim_x2);
        return popup.LayAround(popup.AnimatedChest());
    }

    /// <summary>Gives a gift other paper, until the next <see cref="Init"/>.</summary>
    /// <param name="gift">The name of a gift's picture that also comes as body and lid.</param>
    public void Wrap(string gift)
    {
        bot.Sprite = Art.Get($"{gift}-body");
        top.Sprite = Art.Get($"{gift}-lid");
        // A gift has no picture of an open lid, so the closed one serves for both.
        m_openTop.Sprite = top.Sprite;
    }

    /// <summary>Builds the popup around a chest of <see cref="ChestWidth"/> by <see cref="ChestHeight"/>.</summary>
    protected SceneObject LayAround(SceneObject chest)
    {
        // The pivot at the middle of the lower edge, together with the zero position, makes the
        // fan rise from the light's origin.
        var fan = Ui.Picture("light-fan", 1000).Pivot(.5f, 0).Follows(0);
        fan.Rect.AnchoredPosition = Vector2.Zero;
        var ring = Ui.Picture("ring", 500);
        ring.Owner.Add(new Animator
        {
            Clips = [new AnimationClip("flash").Scale((0, .3f), (.4f, 2.2f)).Alpha((0, 1), (.4f, 0))],
            DefaultClip = "flash",
            Unscaled = true,
        });
        var halo = Ui.Picture("night-glow", 1100);
        halo.SetAlpha(.7f);
        // Listed from back to front: the chest comes last, so that it covers the lights and the
        // shadow.
        var stand = Ui.Box("Stand", ChestWidth, ChestHeight).At(0, ChestY).With([
            m_closedLight,
            halo,
            Ui.Picture("ground-shadow", 620, 110).At(0, -270),
            m_openLight.With([fan, ring]),
            chest,
        ]);
        return Lay(lightY: -100, arcY: -80, stand, m_title, m_continueGroup.With([m_watchAdsButton, m_txtTapToOpen]));
    }

    /// <summary>
    /// Undoes what an opening may have left: the open light goes off, the closed light returns and
    /// the video button hides.
    /// </summary>
    private void ShowClosedLayout()
    {
        m_title.Localize(m_chestType switch
        {
            ChestType.LevelChest => LocalizationCommon.Level_Chest,
            ChestType.StarChest => LocalizationCommon.Star_Chest,
            _ => LocalizationCommon.Congratulation,
        });
        m_openLight.SetActive(false);
        m_closedLight.SetActive(true);
        m_watchAdsButton?.SetActive(false);
        m_txtTapToOpen.Localize(LocalizationCommon.Tap_to_open);
        m_continueGroup.SetActive(true);
    }

    private void Dress(ChestType type)
    {
        var look = AssetsCollection.Instance.GetChestSpriteRewardConfig(type);
        // Without a configured look the chest keeps the pictures it has, at first the wooden ones.
        if (look != null)
        {
            top.Sprite = look.top;
            bot.Sprite = look.bottom;
            m_openTop.Sprite = look.openTop;
        }
        // A gift's lid has no hinge: it flies off.
        var isGift = type == ChestType.DefaultGift;
        // Other types get zeros, so that a chest shown after a gift doesn't keep the shifted,
        // tilted lid.
        m_openTop.At(isGift ? -190 : 0, isGift ? 60 : 0).Angle(isGift ? 38 : 0);
    }

    /// <summary>Dresses the chest for its type and lets it drop in, closed.</summary>
    protected virtual void SequenceChestStart()
    {
        Dress(m_chestType);
        m_animChest.Play("drop");
    }

    /// <summary>Plays the opening, which must end in <see cref="OnOpened"/>.</summary>
    protected virtual void SequenceChestEnd()
    {
        // Assigned, not added, so a second opening doesn't call OnOpened twice. It is set before
        // the clip plays.
        m_animChest.Get<AnimEventListener>()!.stringParamEvent = moment =>
        {
            if (moment == "open") OnOpened();
        };
        m_animChest.Play("open");
    }

    private SceneObject AnimatedChest()
    {
        m_animChest = new Animator { Clips = [Drop(), Idle(), Opening()], Unscaled = true };
        // The listener sits beside the animator because SequenceChestEnd looks for it there. "Lid"
        // and "Open lid" are the names by which the opening clip finds its layers. The low pivot
        // lets the chest squash towards its foot.
        return Ui.Box("Chest", ChestWidth, ChestHeight).Pivot(.5f, .1f).With([
            m_animChest,
            new AnimEventListener(),
            Ui.Box("Open lid").Off().With([m_openTop = Layer("coffer-wood-lid-open")]),
            bot = Layer("coffer-wood-body"),
            top = Layer("coffer-wood-lid").Named("Lid"),
        ]);

        // The layers share one size, so body and lids line up without offsets.
        static Image Layer(string art) => Ui.Box(new Image(art) { KeepAspect = true, CatchesPointer = false }, ChestWidth, ChestHeight);
    }

    /// <summary>
    /// Falls from 320 above in .22 seconds, flattens to 1.15 by .85 at .32 and is at rest at .5,
    /// the scale at which the idle clip begins.
    /// </summary>
    private static AnimationClip Drop() => new AnimationClip("drop") { Next = "idle" }
        .Y((0, 320), (.22f, 0), (.5f, 0))
        .ScaleX((0, .35f), (.22f, .95f), (.32f, 1.15f), (.5f, 1))
        .ScaleY((0, .35f), (.22f, 1.05f), (.32f, .85f), (.5f, 1));

    /// <summary>
    /// Width and height sway in opposite directions by 2.5%. The last key equals the first, so the
    /// loop has no jump.
    /// </summary>
    private static AnimationClip Idle() => new AnimationClip("idle") { Loops = true }
        .ScaleX((0, 1), (.8f, 1.025f), (1.6f, 1))
        .ScaleY((0, 1), (.8f, .975f), (1.6f, 1));

    /// <summary>Squash, three shakes and a hop, at whose top the lids swap.</summary>
    private static AnimationClip Opening() => new AnimationClip("open")
        .ScaleX((0, 1), (.15f, 1.15f), (.45f, 1.12f), (LidTime, .92f), (.82f, 1.08f), (.95f, 1))
        .ScaleY((0, 1), (.15f, .8f), (.45f, .84f), (LidTime, 1.1f), (.82f, .92f), (.95f, 1))
        .Angle((.15f, 0), (.2f, 6), (.25f, -6), (.3f, 6), (.35f, -6), (.4f, 6), (.45f, 0))
        .Y((.45f, 0), (LidTime, 110), (.8f, 0))
        .Call(LidTime, nameof(AnimEventListener.EventCallback), "open")
        .On("Lid").Active((0, true), (LidTime, false))
        .On("Open lid").Active((0, false), (LidTime, true));
}
