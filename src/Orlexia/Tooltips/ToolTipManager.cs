/*
 * Implements the tooltip service with one lazily made bubble of each kind and a growing pool for
 * messages, which can be on show together. Build has to run first, because Create finds the
 * templates under the names registered there. A call to show something goes through a lazy
 * property to Create, which copies the template, links it to this service and styles it; the
 * bubble then does the showing itself. The style config is remembered, so bubbles made later get
 * it too.
 */
namespace Orlexia.Shared.ToolTips;

/// <summary>Owns the modules' speech bubbles, on a canvas above all popups. Each is made from its template at its first use.</summary>
public sealed class ToolTipManager : Component, IToolTipService, INeedsRect
{
    private const int SortingOrder = 600;

    private readonly List<TooltipMessage> m_TooltipMessages = [];
    private TooltipInfo? m_TooltipInfo;
    private TooltipRewardsInfo? m_TooltipRwsInfo;
    private TooltipRewardsInfoSingleLine? m_TooltipRwsInfoSingleLine;
    private TooltipGo? m_TooltipGo;
    private TooltipSpriteOverrideConfig? _spriteOverrideConfig;

    public float RatioCV => m_Canvas.WorldScale.X;

    /// <summary>
    /// The manager's own rectangle, the "Area" box, not the screen around it.
    /// </summary>
    private UiRect m_Canvas => Rect;
    private TooltipInfo ToolTipInfo => m_TooltipInfo ??= Create<TooltipInfo>();
    private TooltipRewardsInfo TooltipRwsInfo => m_TooltipRwsInfo ??= Create<TooltipRewardsInfo>();
    private TooltipRewardsInfoSingleLine TooltipRwsInfoSingleLine => m_TooltipRwsInfoSingleLine ??= Create<TooltipRewardsInfoSingleLine>();
    private TooltipGo TooltipGo => m_TooltipGo ??= Create<TooltipGo>();

    /// <summary>Registers the templates too. The manager's parent is the canvas, which is to be added to a scene.</summary>
    internal static ToolTipManager Build()
    {
        // The name has to equal the type's name, since Create looks templates up by
        // typeof(T).Name.
        Assets.Register(nameof(TooltipInfo), static () => TooltipInfo.Build().Owner);
        Assets.Register(nameof(TooltipRewardsInfo), static () => TooltipRewardsInfo.Build().Owner);
        Assets.Register(nameof(TooltipRewardsInfoSingleLine), static () => TooltipRewardsInfoSingleLine.Build().Owner);
        Assets.Register(nameof(TooltipGo), static () => TooltipGo.Build().Owner);
        Assets.Register(nameof(TooltipMessage), static () => TooltipMessage.Build().Owner);
        var manager = new ToolTipManager();
        Ui.Screen("ModuleTooltips", SortingOrder).With(Ui.Box("Area").With(new PictureUnits(), manager));
        return manager;
    }

    public void ShowTooltipInfo(Vector2 pPosT, Vector2 pPosB, string pContent, UiRect? pBoard) =>
        ToolTipInfo.ShowTooltipAsync(pPosT, pPosB, pContent, pBoard).Forget(Name);

    /// <summary>
    /// Reads the field, not the property, so that hiding does not create a bubble that was never
    /// shown.
    /// </summary>
    public void HideInfoTooltip() => m_TooltipInfo?.HideTooltip();

    public void ShowTooltipRewardsInfo(Vector2 pPosT, Vector2 pPosB, IGameRewardData[] pRewards, UiRect? pBoard, string? pContent) =>
        TooltipRwsInfo.ShowTooltip(pPosT, pPosB, pRewards, pBoard, pContent);

    public void ShowTooltipRewardsInfoSingleLine(
        Vector2 pPosT, Vector2 pPosB, IGameRewardData[] pRewards, UiRect? pBoard, string? pContent) =>
        TooltipRwsInfoSingleLine.ShowTooltip(pPosT, pPosB, pRewards, pBoard, pContent);

    public void ShowTooltipGo(Vector2 pPosT, Vector2 pPosB, string pContent, Action? pOnGo, UiRect? pBoard) =>
        TooltipGo.ShowTooltip(pPosT, pPosB, pContent, pOnGo, pBoard);

    public void ShowTooltipMessage(bool pIsLeft, Vector2 pPos, string pContent, float pDurationActive)
    {
        // A message that has gone is used again; a new one is made only when all in the pool are
        // showing. The pool never shrinks, so its size is the largest number needed at once.
        var message = m_TooltipMessages.Find(static m => !m.IsShowing);
        if (message == null) m_TooltipMessages.Add(message = Create<TooltipMessage>());
        message.ShowTooltip(pIsLeft, pPos, pContent, pDurationActive).Forget(Name);
    }

    public UiRect GetRectCanvas() => m_Canvas;
    /// <summary>
    /// Half the area, turned into world units: a size of 1000 by 2000 at a scale of 0.01 gives (5,
    /// 10).
    /// </summary>
    public Vector2 GetLimit() => m_Canvas.Size / 2 * RatioCV;

    public void SetSpriteOverrideConfig(TooltipSpriteOverrideConfig? config)
    {
        _spriteOverrideConfig = config;
        // A null config changes nothing on bubbles that exist, as ApplySpriteOverrides returns at
        // once; ClearSpriteOverrideConfig is what puts their arrows back.
        foreach (var bubble in Owner.GetAllInChildren<TooltipBubble>()) bubble.ApplySpriteOverrides(config);
    }

    public void ClearSpriteOverrideConfig()
    {
        _spriteOverrideConfig = null;
        foreach (var bubble in Owner.GetAllInChildren<TooltipBubble>()) bubble.RestoreDefaults();
    }

    private T Create<T>() where T : TooltipBubble
    {
        // A throw here leaves the caller's field null, so the next use tries again.
        var template = Assets.Load<T>(typeof(T).Name) ?? throw new KeyNotFoundException($"There is no template {typeof(T).Name}");
        var bubble = template.Copy(Owner);
        bubble.Init(this);
        bubble.ApplySpriteOverrides(_spriteOverrideConfig);
        return bubble;
    }
}

/// <summary>A text bubble with a button that leads somewhere.</summary>
public sealed class TooltipGo : TooltipInfo
{
    private KButton _BtnGo = null!;
    private Action? _OnGo;

    internal static new TooltipGo Build()
    {
        var tooltip = new TooltipGo();
        // The button is kept in the field and handed to Assemble in one step, which places it
        // below the text.
        tooltip.Assemble(sideways: false, tooltip._BtnGo = ModuleUi.Button(LocalizationConstants.GO, width: 280, height: 110));
        return tooltip;
    }

    public void ShowTooltip(Vector2 pPosT, Vector2 pPosB, string pContent, Action? pOnGo, UiRect? pBoard)
    {
        ShowTooltipAsync(pPosT, pPosB, pContent, pBoard).Forget(Name);
        // Adding delegates runs pOnGo first and the hiding after it; if pOnGo throws, the bubble
        // stays open. A null pOnGo leaves just the hiding.
        _OnGo = pOnGo + HideTooltip;
    }

    public void Go() => _OnGo?.Invoke();

    /// <summary>
    /// Go reads _OnGo at the click, so one registration serves every later ShowTooltip.
    /// </summary>
    protected override void OnCreated() => _BtnGo.RegisterOnClick(Go);
}

/// <summary>A bubble that lists rewards in one line, however many they are.</summary>
public sealed class TooltipRewardsInfoSingleLine : TooltipRewardsInfo
{
    internal static new TooltipRewardsInfoSingleLine Build() => Build<TooltipRewardsInfoSingleLine, GameRewardItemRenderWithTag>();

    /// <summary>
    /// As many columns as rewards makes one row: 5 rewards give 5 columns. An empty list still
    /// gives 1.
    /// </summary>
    protected override int? ColumnsFor(int rewards) => Math.Max(1, rewards);
}
