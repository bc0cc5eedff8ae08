using LiveOps.UI;

namespace Runtime;

/// <summary>A round's chest. A tap shows the winner's rewards in a bubble for a moment.</summary>
public sealed class RaceStageReward : Component, INeedsRect
{
    private const float ScaleSeconds = .3f;
    private const float HoldSeconds = 1.5f;
    private const int MostRewards = 4;
    private const float Icon = 88, Cell = 100;
    private const float SlipMargin = 20;
    private const float SlipHeight = 166;
    /// <summary>From the tip to the bubble's right end, at least: its corner is round.</summary>
    private const float TipMargin = 60;

    private UiRect rewardBubbleToggle = null!;
    private List<RewardViewWithFX> RewardViewWithFxes = [];
    private JustButton rewardBubbleBtn = null!;
    private UiRect slip = null!;
    private float tipAt;

    public int raceId { get; set; }
    public Image Chest { get; private set; } = null!;

    /// <param name="raceId">The round whose chest it shows at first.</param>
    /// <param name="size">The chest's width.</param>
    /// <param name="tipAt">Where the tip lies along the bubble's width, from 0 to 1; near 1 the bubble grows to the left.</param>
    /// <param name="opensBelow">Hangs the bubble under the chest.</param>
    public static RaceStageReward Build(int raceId, float size, float tipAt = .5f, bool opensBelow = false)
    {
        var reward = new RaceStageReward
        {
            Chest = Ui.Picture("coffer-gold", size),
            rewardBubbleBtn = new(),
            RewardViewWithFxes = [.. Enumerable.Range(0, MostRewards).Select(static _ => RewardViewWithFX.Build(Icon, effects: false))],
        };
        reward.tipAt = tipAt;
        reward.ShowStage(raceId);
        var up = opensBelow ? -1 : 1;
        reward.slip = Ui.Box("Slip", 1, SlipHeight).At(0, up * (30 + SlipHeight / 2)).Pivot(tipAt, 0).With([
            new Image("tip") { CatchesPointer = false },
            .. reward.RewardViewWithFxes.Select(static (view, i) => (UiPart)view.Left(SlipMargin + (Cell - Icon) / 2 + i * Cell).Top(20)),
        ]).Rect;
        var arrow = Ui.Picture("tip-arrow").At(0, up * 14).Angle(opensBelow ? 180 : 0);
        var bubble = Ui.Box("Bubble", 1, 1).At(0, up * size * .4f).Off().With([reward.slip.Owner, arrow]);
        reward.rewardBubbleToggle = bubble.Rect;
        var button = Ui.Box("Chest").With([new Image { Visible = false }, reward.rewardBubbleBtn, reward.Chest]);
        Ui.Box("Prize", size, size).With([reward, button, bubble]);
        return reward;
    }

    public void ShowStage(int roundId)
    {
        raceId = roundId;
        Chest.Sprite = RaceParts.Stage(roundId).chestCloseSprites;
    }

    public void SetRewardData()
    {
        var rewards = PanelHome.CompetitionModel.GetRaceReward(raceId, rank: 1);
        var width = Math.Clamp(rewards.Length, 1, MostRewards) * Cell + 2 * SlipMargin;
        slip.SizeDelta = new(width, SlipHeight);
        slip.Pivot = slip.Pivot with { X = MathF.Min(tipAt, 1 - TipMargin / width) };
        slip.AnchoredPosition = slip.AnchoredPosition with { X = 0 };
        foreach (var (index, view) in RewardViewWithFxes.Index())
        {
            view.SetActive(index < rewards.Length);
            if (index < rewards.Length) view.Init(rewards[index]);
        }
    }

    /// <summary>Does nothing while the bubble shows.</summary>
    public void ToggleReward()
    {
        var bubble = rewardBubbleToggle.Owner;
        if (bubble.ActiveSelf) return;
        SetRewardData();
        bubble.Scale(0).SetActive(true);
        Sequence.Create()
            .Append(rewardBubbleToggle.TweenScale(1, ScaleSeconds).SetEase(Ease.OutBack))
            .AppendInterval(HoldSeconds)
            .Append(rewardBubbleToggle.TweenScale(0, ScaleSeconds).SetEase(Ease.InBack))
            .SetTarget(bubble).OnComplete(() => bubble.SetActive(false));
    }

    protected override void OnCreated() => rewardBubbleBtn.Clicked += ToggleReward;
}
