namespace LiveOps.UI;

/// <summary>A reward's icon, and the label with its amount that hangs on it.</summary>
public sealed class DisplayUIIconValuePair(float side) : ICopiedWithOwner
{
    /// <summary>For copies of a template.</summary>
    private DisplayUIIconValuePair() : this(1) { }

    public Image imgIcon { get; } = Ui.Icon(side);
    public Label txtValue { get; } = RewardParts.Amount(side);

    /// <summary>Joins icon and label. The result is switched off until a reward is shown.</summary>
    public SceneObject Build() => imgIcon.Owner.Off().With([txtValue]);

    /// <summary>Null hides icon and label.</summary>
    public void Show(RewardConfig? reward)
    {
        imgIcon.SetActive(reward != null);
        if (reward == null) return;
        RewardParts.ShowIcon(imgIcon, reward);
        txtValue.Text = reward.GetRewardStrValue();
    }
}
