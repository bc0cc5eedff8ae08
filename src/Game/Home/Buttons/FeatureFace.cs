namespace LiveOps.UI;

/// <summary>The look of a button on the main page: an icon on a plate, a label below it, and a badge or a rank on its inner side.</summary>
public sealed partial class FeatureFace : Component, INeedsRect
{
    private static readonly TextStyle s_loneWord = TextStyle.Label with { Capitals = true };

    /// <summary>True while the label is green. Ready buttons hop in turn.</summary>
    public bool IsReady { get; private set; }

    /// <summary>Counts down on the label; <paramref name="format"/> defaults to "2h 5m".</summary>
    public void ShowCountdown(Func<float> secondsLeft, TagColor color = TagColor.Dark, Func<float, string>? format = null)
    {
        ShowLabel(_text, color);
        _text.CountDown(secondsLeft, format);
    }

    /// <summary>Shows a text of <see cref="LocalizationCommon"/>, which follows the language. A lone word stands in capitals.</summary>
    public void ShowWord(int textId, TagColor color = TagColor.Green, params object?[] args)
    {
        ShowWordLabel(color, isAlone: args.Length == 0);
        _word.Localize(textId, args);
    }

    /// <summary>The same with a feature's own text.</summary>
    public void ShowWord(Phrase phrase, TagColor color = TagColor.Green, params object?[] args)
    {
        ShowWordLabel(color, isAlone: args.Length == 0);
        _word.Localize(phrase, args);
    }

    public void HideLabel()
    {
        IsReady = false;
        _tag.SetActive(false);
    }

    /// <summary>The red dot, with "!" or a number.</summary>
    public void ShowBadge(bool shown, string text = "!")
    {
        _badge.label.Text = text;
        _badge.SetActive(shown);
        PlaceRank();
    }

    /// <summary>The player's place in a contest; below 1 hides it.</summary>
    public void ShowRank(int rank)
    {
        _rank.label.Text = rank.ToString();
        _rank.SetActive(rank >= 1);
    }

    /// <summary>Turns grey, with a lock, and names the level that opens the feature.</summary>
    public void ShowLocked(int unlockLevel)
    {
        SetLocked(true);
        ShowWord(LocalizationCommon.Level_0, TagColor.Dark, unlockLevel);
        ShowBadge(false);
        ShowRank(0);
    }

    /// <summary>The same in more words, and the level on the lock too.</summary>
    public void ShowLockedInWords(int unlockLevel)
    {
        ShowLocked(unlockLevel);
        ShowWord(CompetitionTexts.UnlockLevel, TagColor.Dark, unlockLevel);
        _lockText.Localize(LocalizationCommon.Level_X, unlockLevel);
        _lockText.SetActive(true);
    }

    public void HideLock() => SetLocked(false);

    protected override void OnEnabled()
    {
        Owner.GetInParents<ReadyHops>()?.Add(this);
        if (Owner.GetInParents<SideColumn>() is { } column) FaceInward(column.Inward);
    }

    protected override void OnDisabled() => Owner.GetInParents<ReadyHops>()?.Remove(this);

    private void SetLocked(bool locked)
    {
        _lock.SetActive(locked);
        _lockText.SetActive(false);
        Icon.Look = locked ? Look.Grayscale : Look.Default;
        _plate.Look = Icon.Look;
    }

    private void ShowWordLabel(TagColor color, bool isAlone)
    {
        ShowLabel(_word, color);
        _word.Style = isAlone ? s_loneWord : TextStyle.Label;
    }

    private void ShowLabel(Label label, TagColor color)
    {
        IsReady = color == TagColor.Green;
        _tag.Sprite = Theme.TagSprite(color);
        _tag.SetActive(true);
        _text.SetActive(label == _text);
        _word.SetActive(label == _word);
    }
}
