/*
 * Shows a button with a coin badge that leads to the social page through SocialPage.Visit. OnStart
 * hides the whole box if the page was joined before, and otherwise two ways lead to hiding it: the
 * button's own visit, and OpenFanpageEvent, which the settings raise after theirs.
 */
using LiveOps.UI;

namespace Runtime;

/// <summary>
/// Invites the player to the game's social page, for coins. It goes for good once the page has been opened, also from the
/// settings.
/// </summary>
public sealed class FanpageButton : Component, INeedsRect
{
    private readonly JustButton m_btnOpen =
        Theme.Button("", ButtonColor.Blue, 460, 130, before: "icon-friends").Named("Like").Localize(LocalizationCommon.Like);
    private readonly Label m_txtJoinSocialRewardCoin = Ui.Text("", 44, TextStyle.Counter).Width(140).Bottom(-20);

    public static FanpageButton Build()
    {
        var button = new FanpageButton();
        var coin = Ui.Picture("icon-coin", 104).Right(-136).Top(2).Owner.With([new Wiggling(), button.m_txtJoinSocialRewardCoin]);
        Ui.Box("Social page", 460, 130).With([button, button.m_btnOpen, coin]);
        return button;
    }

    protected override void OnStart()
    {
        Owner.SetActive(!SocialPage.IsJoined);
        m_txtJoinSocialRewardCoin.Text = $"+{SocialPage.Reward}";
        m_btnOpen.Clicked += () => Open().Forget(ToString());
        EventDispatcher.AddListener<OpenFanpageEvent>(OnOpenFanpage);
    }

    /// <summary>
    /// Pairs with the AddListener in OnStart; without it the dispatcher would go on calling a
    /// destroyed button.
    /// </summary>
    protected override void OnDestroyed() => EventDispatcher.RemoveListener<OpenFanpageEvent>(OnOpenFanpage);

    private void OnOpenFanpage(OpenFanpageEvent e) => Owner.SetActive(false);

    private async Task Open()
    {
        await SocialPage.Visit(Constant.PLACEMENT_JOIN_FB_GROUP, Constant.PLACEMENT_GROUP_GIFT);
        // The button may be destroyed while the browser opens. IsJoined is asked instead of the
        // result of Visit, which is also false when the page was joined already.
        if (this.IsAlive() && SocialPage.IsJoined) Owner.SetActive(false);
    }
}
