/*
 * Fills a TooltipInfo bubble with a grid of rewards and puts plus signs between those that share a
 * line. The renders and signs are built once, and each request switches them on or off.
 * ShowTooltip sets content and columns while the base class still waits for the next frame, so the
 * bubble is placed by its new size. ShowPlus waits a frame too, because it reads the positions
 * that the layout gives. Subclasses choose the render type through the generic Build and the line
 * length through ColumnsFor.
 */
namespace Orlexia.Shared.ToolTips;

/// <summary>A bubble that lists up to eight rewards in one or two lines, with plus signs between neighbours.</summary>
public class TooltipRewardsInfo : TooltipInfo
{
    private const int Capacity = 8;
    private const float IconSize = 116;

    private readonly List<GameRewardItemRender> activeRewards = [];
    private GameRewardItemRender[] m_RewardRenders = [];
    private GridLayout m_GridLayout = null!;
    private PlusIcon[] plusIcons = [];

    internal static new TooltipRewardsInfo Build() => Build<TooltipRewardsInfo, GameRewardItemRender>();

    public void ShowTooltip(Vector2 pPosT, Vector2 pPosB, IGameRewardData[] pRewards, UiRect? pBoard, string? pContent)
    {
        activeRewards.Clear();
        ShowTooltipAsync(pPosT, pPosB, pContent, pBoard).Forget(Name);
        // Goes through the renders, not the rewards, so leftovers of a longer list are switched
        // off and a ninth reward is not shown.
        foreach (var (index, render) in m_RewardRenders.Index())
        {
            render.SetActive(index < pRewards.Length);
            if (index >= pRewards.Length) continue;
            render.SetData(pRewards[index]);
            activeRewards.Add(render);
        }
        m_GridLayout.Columns = ColumnsFor(pRewards.Length) ?? m_GridLayout.Columns;
        ShowPlus().Forget(Name);
    }

    protected static T Build<T, TRender>() where T : TooltipRewardsInfo, new() where TRender : GameRewardItemRender, new()
    {
        var tooltip = new T();
        tooltip.m_RewardRenders = [.. Enumerable.Range(0, Capacity).Select(static _ => GameRewardItemRender.Build<TRender>(IconSize))];
        // One fewer than the renders: eight in a line have seven gaps.
        tooltip.plusIcons = [.. Enumerable.Range(1, Capacity - 1).Select(static _ => PlusIcon.Build())];
        tooltip.m_GridLayout = new() { CellSize = new(IconSize), Spacing = new(56, 36), Columns = 4, Padding = new(8, 16, 8, 0) };
        var grid = Ui.Box("Rewards", 1, 1).With(tooltip.m_GridLayout, new FitContent());
        foreach (var render in tooltip.m_RewardRenders) grid.Add(render);
        tooltip.Assemble(sideways: false, grid);
        foreach (var plus in tooltip.plusIcons) tooltip.Owner.Add(plus);
        return tooltip;
    }

    /// <summary>Rewards in a line; null leaves the layout as it is.</summary>
    protected virtual int? ColumnsFor(int rewards) => rewards switch
    {
        < 1 or > Capacity => null,
        <= 4 => rewards,
        <= 6 => 3,
        _ => 4,
    };

    private async Task ShowPlus()
    {
        foreach (var plus in plusIcons) plus.SetActive(false);
        await Frames.Next(Owner.DestroyToken);
        // Five rewards stand in lines of three and two: the pairs 1-2, 2-3 and 4-5 have the same
        // height and get a sign, while 3-4 spans the line break and is dropped.
        var neighbours = activeRewards.Zip(activeRewards.Skip(1))
            .Where(static pair => MathF.Abs(pair.First.Rect.AnchoredPosition.Y - pair.Second.Rect.AnchoredPosition.Y) <= 1);
        foreach (var (plus, (left, right)) in plusIcons.Zip(neighbours))
        {
            plus.Init(left.Transform, right.Transform);
            plus.SetActive(true);
        }
    }
}

/// <summary>A plus sign that stays half way between two things.</summary>
public sealed class PlusIcon : Component
{
    private Transform? item1;
    private Transform? item2;

    internal static PlusIcon Build()
    {
        var plus = new PlusIcon();
        Ui.Picture("icon-plus", 40).Off().Owner.Add(plus);
        return plus;
    }

    public void Init(Transform item1, Transform item2)
    {
        this.item1 = item1;
        this.item2 = item2;
    }

    protected override void OnLateFrame()
    {
        // Set anew in each late frame, so the sign keeps up while the bubble moves or changes its
        // scale.
        if (item1 != null && item2 != null) Transform.Position = (item1.Position + item2.Position) / 2;
    }
}
