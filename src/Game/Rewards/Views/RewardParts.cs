namespace LiveOps.UI;

/// <summary>The pieces that all views of a reward are made of, in proportion to their icon's side.</summary>
internal static class RewardParts
{
    public static Label Amount(float side)
    {
        var size = MathF.Max(28, side * .35f);
        return Ui.Text("", size, TextStyle.Counter).Named("Amount").Width(side * 1.4f).Bottom(-size * .75f);
    }

    public static ImageWithTextLabel DurationTag(float side)
    {
        var height = MathF.Max(40, side * .36f);
        return Theme.Tag("", TagColor.Red, side * 1.1f, height).Bottom(-height * .6f);
    }

    /// <summary>A reward without an icon shows nothing, not a white square.</summary>
    public static void ShowIcon(Image image, RewardConfig reward)
    {
        image.Sprite = reward.GetRewardIcon();
        image.Visible = image.Sprite != null;
    }
}
