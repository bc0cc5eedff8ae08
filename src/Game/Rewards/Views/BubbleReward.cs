/*
 * Lays rewards out in a small grid inside a bubble that grows, waits and shrinks away. SetData
 * fills the views and sizes the bubble, Show aligns the grid and starts the growth, and OnFrame
 * calls Hide on a press or once the time is up. Only the inner content is switched on and off
 * here, not the object that carries this component.
 */
using LiveOps.UI;

namespace Runtime;

/// <summary>A speech bubble that tells what a chest holds. It hides at the next press, or after a moment.</summary>
public sealed class BubbleReward : Component, INeedsRect
{
    private const float SCALE_TIME = .3f, HOLD_TIME = 1.5f, Cell = 130, TipHeight = 26;
    private const int MostInARow = 4;

    private List<RewardViewWithFX> RewardViewWithFxes = [];
    private RewardConfig[] rewardData = [];
    private UiRect content = null!;
    private TableAlignmentUI alignment = null!;
    private bool m_visible;
    private bool m_shrinking;
    /// <summary>0 while the bubble is still growing.</summary>
    private double m_autoHideAt;
    private int m_shownFrame;

    /// <summary>The bubble's own place is the point of its tip; it grows upward from there.</summary>
    public static BubbleReward Build()
    {
        var bubble = new BubbleReward { RewardViewWithFxes = [RewardViewWithFX.Build(88, effects: false)] };
        bubble.alignment = new() { columnDistance = Cell, rowDistance = Cell };
        bubble.content = Ui.Box("Bubble", Cell, Cell).Pivot(.5f, 0).Off().With([
            new Canvas { OverrideSorting = true, SortingOrder = 150 }, // above the neighbouring rows, and not clipped by their list
            Ui.Box(new Image("tip") { CatchesPointer = false }).Fill(new Insets(0, TipHeight, 0, 0)),
            Ui.Picture("tip-arrow").Bottom(),
            Ui.Box("Rewards", 1, 1).At(0, 26).With([bubble.alignment, bubble.RewardViewWithFxes[0]]),
        ]).Rect;
        bubble.content.AnchoredPosition = Vector2.Zero;
        Ui.Box("Reward bubble", 1, 1).With([bubble, bubble.content.Owner]);
        return bubble;
    }

    public static bool PressedThisFrame() => Input.PointerWentDown;

    public void SetData(RewardConfig[] rewards)
    {
        rewardData = rewards;
        Init();
    }

    public void Init()
    {
        RewardViewWithFxes.Free();
        foreach (var reward in rewardData)
        {
            var view = RewardViewWithFxes.Obtain(alignment.Owner);
            view.Init(reward);
            view.SetActive(true);
        }
        // Both divisions round up: five rewards give (5 + 3) / 4 = 2 rows and (5 + 1) / 2 = 3
        // columns, so the content is 430 wide and 322 high. With no rewards, the lower bound of 1
        // prevents a division by zero.
        var rows = Math.Max(1, (rewardData.Length + MostInARow - 1) / MostInARow);
        alignment.maxColumn = Math.Max(1, (rewardData.Length + rows - 1) / rows); // five stand as three and two
        content.SizeDelta = new(alignment.maxColumn * Cell + 40, rows * Cell + 36 + TipHeight);
    }

    /// <summary>Does nothing while the bubble is shown.</summary>
    public void Show()
    {
        // The content stays active until the shrinking has ended, so a call during that time is
        // ignored too.
        if (content.Owner.ActiveSelf) return;
        content.Owner.SetActive(true);
        alignment.Align();
        m_visible = true;
        m_shrinking = false;
        m_autoHideAt = 0;
        m_shownFrame = Time.FrameNumber;
        content.LocalScale = Vector3.Zero;
        // The holding time counts from the end of the growth, on the same unscaled clock as the
        // tween.
        ScaleTo(1, SCALE_TIME, Ease.OutBack).OnComplete(() => m_autoHideAt = Time.UnscaledNow + HOLD_TIME);
    }

    public void Hide()
    {
        // Once the deadline has passed, OnFrame calls this in each frame of the shrinking; without
        // the check the tween would start anew every time and never finish.
        if (!m_visible || m_shrinking) return;
        m_shrinking = true;
        ScaleTo(0, SCALE_TIME / 1.75f, Ease.InBack).OnComplete(HideAtOnce);
    }

    protected override void OnFrame()
    {
        // The press that opened the bubble may still count in the frame of Show, and must not
        // close it.
        var isPressedAway = Time.FrameNumber > m_shownFrame && PressedThisFrame();
        if (isPressedAway || (m_autoHideAt > 0 && Time.UnscaledNow >= m_autoHideAt)) Hide();
    }

    protected override void OnDisabled()
    {
        Tween.KillAll(content.Owner);
        HideAtOnce();
    }

    private void HideAtOnce()
    {
        m_visible = false;
        m_shrinking = false;
        content.Owner.SetActive(false);
    }

    private Tween ScaleTo(float scale, float seconds, Ease ease)
    {
        Tween.KillAll(content.Owner);
        return content.TweenScale(scale, seconds).SetEase(ease).SetUnscaled();
    }
}
