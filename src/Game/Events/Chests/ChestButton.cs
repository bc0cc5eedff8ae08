namespace LiveOps.UI;

/// <summary>A chest beside the play button. Its bar fills with the fly-ins; a tap opens a full chest and explains any other.</summary>
public abstract partial class ChestButton : UnlockableFeatureButton, IMainMenuButton
{
    /// <summary>What the buttons showed when home was last left. They start from there, so that what was won flies in.</summary>
    private static readonly PerRun<Dictionary<int, int>> m_CachedValue = new(() => []);

    private int m_maxValue;
    /// <summary>Known from the start on; at its destruction the active scene may be another one.</summary>
    private int? m_cacheKey;

    public int ProcessingValue { get; set; }
    public int CurrentValue { get; private set; }
    public UiRect? TweenVFXMoveFrom => Face.FlightStart;
    public UiRect TweenVFXMoveTo => Face.Icon.Rect;
    public Sprite? BigIcon => Face.Icon.Sprite;
    public int CacheKey => RUtil.GetStableHashCode($"{Scenes.Active.BuildIndex}:{Name}");

    /// <summary>Whether the saved game has a chest to open.</summary>
    public abstract bool IsAvailable { get; }
    /// <summary>The saved points towards the next chest, and how many it needs.</summary>
    public abstract (int Value, int Max) Progress { get; }

    protected static RewardModel Rewards => Data.DataCollection.reward;
    protected abstract ChestType Type { get; }

    public static void LogCachedValues() => Log.Info(GeneralJson.Write(m_CachedValue.Value));

    public Sprite? GetTweenItemIcon() => m_pointIcon;

    public void SetValue(int value)
    {
        ProcessingValue = 0;
        Show(value);
    }

    public void AddValue(int value)
    {
        if (CurrentValue + value >= m_maxValue) Refresh();
        else Show(CurrentValue + value);
    }

    /// <summary>Crouches and springs up before it leaves for the middle of the screen. Does nothing while it is at it.</summary>
    public void Wake()
    {
        var chest = Face.Hopper;
        if (Tween.IsTweening(chest)) return;
        Sequence.Create()
            .Append(chest.TweenScale(new Vector3(1.2f, .75f, 1), .12f).SetEase(Ease.OutQuad))
            .Append(chest.TweenScale(new Vector3(.9f, 1.25f, 1), .1f))
            .Append(chest.TweenScale(1, .1f))
            .SetUnscaled().SetTarget(chest);
    }

    /// <summary>Empties the place of a chest that flies to the middle, or fills it again.</summary>
    public void SetAway(bool away)
    {
        var look = Face.Owner.GetOrAdd<CanvasGroup>();
        Tween.KillAll(look);
        if (away) look.TweenAlpha(0, .12f).SetUnscaled().SetTarget(look);
        else look.Alpha = 1;
    }

    /// <summary>Does what a tap does. Gives the popup of the opened chest, or null when none was opened.</summary>
    public PopupRewardChest? Open()
    {
        if (HomeUIRoot.PanelHome is not { } home) return null;
        if (!IsAvailable || Data.Transact(Claim) is not { } rewards)
        {
            ShowInfo(home);
            return null;
        }
        Refresh();
        return home.ShowPopupRewardGift(rewards, Type, from: TweenVFXMoveTo);
    }

    /// <summary>Shows the saved progress.</summary>
    public void Refresh()
    {
        var progress = Progress;
        m_maxValue = progress.Max;
        SetValue(progress.Value);
    }

    /// <summary>Grants the chest; null when the model refuses.</summary>
    protected abstract RewardConfig[]? Claim();
    protected abstract void ShowInfo(PanelHome home);

    protected override void OnStart()
    {
        if (!CheckUnlockStatus()) return;
        m_btnShowPopup.Clicked += BtnShowPopup_Pressed;
        Face.FaceInward(m_inward);
        m_cacheKey = CacheKey;
        var progress = Progress;
        m_maxValue = progress.Max;
        SetValue(Math.Min(progress.Value, m_CachedValue.Value.GetValueOrDefault(CacheKey, progress.Value)));
    }

    protected override void OnDestroyed()
    {
        if (m_cacheKey is { } key) m_CachedValue.Value[key] = CurrentValue;
    }

    private void BtnShowPopup_Pressed() => Open();

    private void Show(int value)
    {
        CurrentValue = value;
        m_progressBar.txtValue!.Text = $"{value}/{m_maxValue}";
        SetFillAmount(m_maxValue > 0 ? value / (float)m_maxValue : 0);
    }
}
