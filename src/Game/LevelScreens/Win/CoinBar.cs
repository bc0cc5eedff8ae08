using Runtime.Extensions;

namespace Runtime.UI;

/// <summary>A pointer that runs over multipliers. Whoever stops it gets what it points at.</summary>
public sealed partial class CoinBar : Component, INeedsRect
{
    private const float _startingLocalX = -310, SweepSeconds = 1.5f;
    private int _baseCoinReward = 20;
    private float m_curMultiplier;
    /// <summary>The player has chosen: a further press moves nothing.</summary>
    private bool m_isSettled;
    [NotCopied] private Tween? tweenArrow;

    /// <summary>One field of the bar, from its left to its right end.</summary>
    private sealed class Multipliers : ICopiedWithOwner
    {
        public float value = 1;
        public Label text = null!;
        public Vector2 range;
    }

    /// <summary>Takes the values of the player's segment, or those of everybody.</summary>
    public void Init()
    {
        var data = DataManager.Instance;
        var config = DataManager.Instance.RemoteConfig.coin_in_out_config.value;
        _baseCoinReward = config.baseLevelRewardCoin;
        m_curMultiplier = 0;
        var everybody = config.watchAdCoinMultiplierRanges ?? [];
        var segment = data.OwnSegment?.coin_bar_endgame_reward ?? [];
        for (var i = 0; i < Math.Min(everybody.Length, m_multipliers.Length); i++)
        {
            m_multipliers[i].value = i < segment.Length ? segment[i] : everybody[i];
            m_multipliers[i].text.Text = $"x{MathHelper.Round(m_multipliers[i].value, 1)}";
        }
    }

    protected override void OnEnabled() => PlayArrow();
    protected override void OnDisabled() => StopArrow();

    private void PlayArrow()
    {
        m_isSettled = false;
        tweenArrow?.Kill();
        coinArrow.SetLocalPositionX(_startingLocalX);
        tweenArrow = coinArrow.TweenLocalMoveX(-_startingLocalX, SweepSeconds).SetEase(Ease.InOutSine).SetLoops(-1, backAndForth: true);
    }

    private void StopArrow() => tweenArrow?.Pause();

    /// <summary>The pointer waits while the button is held, so that the player gets what stood there when the finger went down.</summary>
    public void Hold(bool isHeld)
    {
        if (isHeld) StopArrow();
        else if (!m_isSettled) tweenArrow?.Resume();
    }

    /// <summary>The pointer stays where it is: a later call gives the same.</summary>
    public float StopAndGetMultiplier()
    {
        m_isSettled = true;
        StopArrow();
        return Owner.ActiveInHierarchy ? GetMultiplier() : 1;
    }

    private float GetMultiplier()
    {
        foreach (var field in m_multipliers)
            if (IsPointedAt(field)) return field.value;
        return 1;
    }

    private bool IsPointedAt(Multipliers field) => IsInRange(coinArrow.LocalPosition.X, field.range);

    /// <summary>Whether the value lies between the range's X and Y, both included.</summary>
    public static bool IsInRange(float value, Vector2 range) => value >= range.X && value <= range.Y;

    public static bool IsInRange(float value, Vector2[] ranges) => ranges.Any(range => IsInRange(value, range));

    /// <summary>After the pointer's step, so that the amount is that of the place where it is seen.</summary>
    protected override void OnLateFrame()
    {
        foreach (var field in m_multipliers) Swell(field.text.Transform, IsPointedAt(field) ? 1.2f : 1);
        var multiplier = GetMultiplier();
        if (multiplier == m_curMultiplier) return;
        m_curMultiplier = multiplier;
        txtCoinReward.Text = $"{(int)(multiplier * _baseCoinReward)}";
        txtCoinMultiplier.Text = txtCoinReward.Text;
    }

    private static void Swell(Transform text, float scale) =>
        text.LocalScale = Vector3.Lerp(text.LocalScale, new(scale), MathF.Min(1, Time.UnscaledDelta * 18));
}
