namespace Runtime.Gameplay;

/// <summary>
/// The common grill: three items in front, the next three dimmed behind them, and plates that tell of the rest. It may be
/// locked, or be one floor of a falling column.
/// </summary>
public sealed partial class NormalShelf : RowShelf<NormalShelfLayer>
{
    /// <summary>Holds the grill of each theme.</summary>
    public required ABTestComponent koreanBodyCheck { get; init; }
    public required GrillRows StandingRows { get; init; }
    public required FallingDrawer Drawer { get; init; }
    /// <summary>The light on the wall; drawers throw none.</summary>
    public required SceneObject Glow { get; init; }

    /// <summary>The items that come forward next.</summary>
    public IReadOnlyList<GoodsItem> Top3ItemsInQueue => BackLayerItems;

    private bool Falls => MoveType == CellMoveType.Falling;

    protected override bool HoldsBackFirstLayer => IsLocked && !Falls;

    public override void Init()
    {
        base.Init();
        WatchAdCol.Enabled = IsChainLockedMarked;
    }

    public override void InitFrontLayer()
    {
        if (_itemLayers.Count == 0) return;
        Drawer.Owner.SetActive(Falls);
        Glow.SetActive(!Falls);
        if (Falls) koreanBodyCheck.HideVariants();
        else koreanBodyCheck.TriggerCheck();
        Drawer.Rows.Owner.SetActive(Falls);
        StandingRows.Owner.SetActive(!Falls);
        Rows = Falls ? Drawer.Rows : StandingRows;
        base.InitFrontLayer();
    }

    protected override async Task ReCheckItemLayersData()
    {
        await base.ReCheckItemLayersData();
        if (IsEmpty) Open(); // a booster took everything from behind the lock
    }

    protected override void InvokeOnShelfClearedEvent()
    {
        base.InvokeOnShelfClearedEvent();
        if (Falls) LeaveColumn();
        else Motion.Close();
    }

    public override void Dispose()
    {
        ResetFall();
        DisableMechanics();
        base.Dispose();
    }
}
