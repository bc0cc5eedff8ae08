/*
 * Builds the objects of the hearth and keeps references to those that the other half of the class
 * animates. The static Build makes the component, lays out the stage panel, the owl, the progress
 * bar and the chest around it, and returns the flying reward separately so that the caller can
 * place it higher. The stage panel exists twice: bot is the one in use, and botFake is a hidden
 * copy inside it that shows the next stage during a slide. Build must finish before Init or a
 * method that shows something is called, since the fields are empty until then.
 */
namespace Orlexia.MagicCauldron;

internal sealed partial class CauldronHearth
{
    /// <summary>The pot stands a little to the right of the middle.</summary>
    public const float PotX = 22;
    private const float PanelHeight = 540;
    private const float PanelBottom = 140;

    /// <summary>
    /// The constructor does not fill the fields below. Build, Steam, Progress and FlyingReward do,
    /// which is why a hearth has to come from the static Build.
    /// </summary>
    private List<SceneObject> lineList = [];
    private Label txtPage = null!;
    private InterfaceReference<IPotAppearance> potImage = new();
    private Image progressBar = null!;
    private UiRect bot = null!;
    private UiRect botFake = null!;
    private InterfaceReference<IPotAppearance> botFakeImage = new();
    private Label botFaketxtPage = null!;
    private Image botFakerewardIcon = null!;
    private Label botFaketxtReward = null!;
    private AnimationTrigger animationTrigger = null!;
    private UiRect rewardAnimTransform = null!;
    private Image rewardAnimIcon = null!;
    private Label txtRewardAnim = null!;
    private SceneObject potMask = null!;
    private CanvasGroup potCookVFX = null!;
    private UiParticles wandFlash = null!;
    private KButton chestBtn = null!;
    private KButton chestOpenBtn = null!;
    private KButton potBtn = null!;

    private UiRect potRect => potBtn.Rect;
    /// <summary>The pot with its reward.</summary>
    public UiRect Stage => bot;

    /// <param name="reward">Shows the reward of the current stage.</param>
    /// <param name="flyingReward">Lies above the bottles, and so outside the hearth.</param>
    public static CauldronHearth Build(out GameRewardItemRender reward, out SceneObject flyingReward)
    {
        var hearth = new CauldronHearth();
        hearth.Build(out reward);
        flyingReward = hearth.FlyingReward();
        return hearth;
    }

    /// <summary>
    /// The order matters. Steam sets potCookVFX while the first pot is built, and potBtn and
    /// botFake must exist before bot takes them as children. The hearth itself is attached last,
    /// when the buttons that OnCreated reads are set.
    /// </summary>
    private void Build(out GameRewardItemRender reward)
    {
        var pot = PotSkinImage.Build(out txtPage, Steam());
        var nextPot = PotSkinImage.Build(out botFaketxtPage);
        potImage = new(pot);
        // The mask is taken from the pot in use, since bottles sink into that one and not into the
        // copy.
        potMask = pot.Mask;
        botFakeImage = new(nextPot);
        potBtn = Ui.Box("Pot", 440, 400).At(PotX, 0).Tappable(new KButton { scale = false });

        // The copy's icon and amount are kept as separate fields because SlideToNextStage fills
        // them directly, while the reward of the real panel goes out to the caller.
        botFake = Panel(Ui.Box("Next stage", 1080, PanelHeight), nextPot, out var nextReward).Off().Rect;
        botFakerewardIcon = nextReward.imgIcon;
        botFaketxtReward = nextReward.txtAmount;
        bot = Panel(Ui.Box("Stage", 1080, PanelHeight).FillWidth().Bottom(PanelBottom), pot, out reward).Rect;
        // As a child of bot, the copy moves along with it, so one tween on bot slides both panels.
        bot.Owner.With(potBtn, botFake.Owner);

        wandFlash = Ui.Particles(Effects.Sparks with { Spread = 360, Speed = (150, 600) }).Spot(316, 1340);
        // The sparks wait for Cook, which plays them at the moment the wand strikes.
        wandFlash.PlaysWhenShown = false;
        // The elements of this list are evaluated before With receives them, so chestBtn and
        // chestOpenBtn are already assigned when this component is attached.
        Ui.Box("Hearth").With([
            this,
            CauldronUi.Strip("pot-hearth").Bottom(),
            bot.Owner,
            CauldronUi.Field("Front").Bottom().With([
                CauldronUi.Owl(352).Spot(182, 1512).Follows(2),
                wandFlash,
                Progress().Spot(490, 1842),
                chestBtn = Chest("Chest", Ui.Picture("coffer-royal", 190)),
                chestOpenBtn = Chest("Open chest", Ui.Picture("coffer-royal-lid-open", 190), Ui.Picture("coffer-royal-body", 190)),
            ]),
        ]);
    }

    /// <summary>
    /// Shared by the real panel and its copy, so that both look alike when they change places at
    /// the end of a slide. The children are listed from back to front: glow, pot, fire, then the
    /// reward on its own picture at the right.
    /// </summary>
    private static SceneObject Panel(SceneObject box, PotSkinImage pot, out GameRewardItemRender reward)
    {
        reward = GameRewardItemRender.Build<GameRewardItemRender>(128).At(0, 40);
        reward.txtAmount.Size(150, 64).At(0, -124);
        reward.txtAmount.Style = TextStyle.Reward;
        reward.txtAmount.FontSize = 50;
        return box.With([
            Ui.Picture("light-pool", 520, 260).At(PotX, -190),
            Ui.Box(new Image("soft-light") { Color = "#9CFF5AB0", CatchesPointer = false }, 760, 420).Named("Brew glow").At(PotX, 160),
            pot.At(PotX, 16),
            CauldronUi.Fire(340).At(PotX, -196),
            Ui.Picture("pot-reward", 224).At(410, -62).Owner.With(reward),
        ]);
    }

    /// <summary>
    /// Starts switched off. Cook switches the group on and fades it, so the glow, steam and bubbles
    /// appear and vanish together.
    /// </summary>
    private SceneObject Steam()
    {
        var boil = CauldronUi.Bubbles with { Rate = 22, Speed = (150, 380), Life = (.6f, 1.1f), Spread = 50, Prewarmed = false };
        var steam = Effects.Steam with { Rate = 7, Box = new(260, 20), Speed = (120, 220), Size = (1, 1.6f), Life = (1, 1.4f) };
        return Ui.Box("Cooking", 1, 1).At(0, 90).Off().With([
            potCookVFX = new CanvasGroup(),
            Ui.Picture("soft-light", 620).At(0, 60),
            Ui.Particles(steam).At(0, 40),
            Ui.Particles(boil),
        ]);
    }

    private SceneObject Progress()
    {
        progressBar = Ui.Box(new Image("bar-fill") { Kind = ImageKind.Filled, CatchesPointer = false }).Named("Fill");
        // One line is enough here. ShowStage takes as many from the list as the run needs, one
        // fewer than its stages.
        lineList = [Ui.Block("#8A4A8E", 6, 48).Named("Line").Owner];
        return Ui.Box("Progress", 908, 80).With([
            new Image("blitz-bar") { CatchesPointer = false },
            Ui.Box("Stages").Fill(new Insets(16, 16, 40, 16)).With(progressBar, lineList[0]),
        ]);
    }

    /// <summary>
    /// The closed and the open chest stand on the same spot as two buttons, and ShowChest keeps one
    /// of them visible.
    /// </summary>
    private static KButton Chest(string name, params ReadOnlySpan<UiPart> pictures) =>
        Ui.Box(name, 170, 170).Spot(968, 1824).With(Ui.Picture("light-pool", 300, 260)).With(pictures).Tappable(new KButton());

    private SceneObject FlyingReward()
    {
        rewardAnimTransform = Ui.Box("Flying reward", 260, 260).With([
            Theme.Aura(560),
            Ui.Particles(Effects.Sparks with { Spread = 360 }),
            rewardAnimIcon = Ui.Icon(260),
            txtRewardAnim = Ui.Text("", 96, TextStyle.Reward).FillWidth(-60).Bottom(-100),
            ModuleUi.Text(LocalizationConstants.TASTY_RECIPE, 80, TextStyle.Title).FillWidth(-320).Top(-150),
        ]).Rect;
        // The reward rises from 280 below its place, overshoots by 30 at half a second and settles
        // at .7. The trigger at 1.4 seconds leaves it readable for another .7, and RevealReward
        // waits for that call, so a clip without it would never let the flight begin.
        var rise = new AnimationClip("rise")
            .Y((0, -280), (.5f, 30), (.7f, 0))
            .Scale((0, .1f), (.5f, 1.12f), (.7f, 1))
            .Call(1.4f, nameof(AnimationTrigger.Trigger));
        // PotX is added to the middle, 540 + 22 = 562, to keep the reveal above the pot if the pot
        // is moved.
        return Ui.Box("Reveal", 1, 1).Spot(540 + PotX, 1210).Off().With([
            new Animator { Clips = [rise] },
            animationTrigger = new AnimationTrigger(),
            rewardAnimTransform.Owner,
        ]);
    }
}
