/*
 * Checks the popups and the social page that a player at level 4 meets at home: a question with
 * two answers, the rating and the reward for a visit to the fan page. The constructor arrives at
 * home before each test. App.OpensUrls plays the browser: its task says whether a page could be
 * opened, and as long as it is pending the browser has not answered.
 */
using LiveOps.UI;
using Vantle.Service;

namespace GameTests;

public sealed class SmallPopupTests : HomeSession
{
    public SmallPopupTests() => Arrive(4);

    /// <summary>
    /// The pause gives a popup that has just come time to accept the tap.
    /// </summary>
    private void Tap(string path)
    {
        App.Run(.7f);
        App.Tap(path);
    }

    [Fact]
    public void AQuestionWaitsForItsAnswerWhoseActionMayAskTheNext()
    {
        var template = PopupMessage.Build();
        var answers = "";
        void Ask(PopupMessage.Message message) => Panels.PushPanelToTop(template)!.InitMessage(message);

        Ask(new("First", () => Ask(new("Second", () => answers += "yes", () => answers += "no")), null)
        {
            lockTillAction = true,
            popupSize = new(0, float.NaN), // must not take the buttons out of reach
        });
        App.Run(1);
        // lockTillAction must keep Escape from closing the first question, or there would be no
        // "Yes" left to tap.
        App.PressKey(Key.Escape);
        Tap("Answers/Yes");
        Tap("Answers/No");
        // The answer's action has not run yet at the tap. It follows within the next second.
        Assert.Equal("", answers);
        App.Run(1);
        Assert.Equal(("no", false), (answers, Panels.IsBusy()));
    }

    /// <summary>
    /// Three stars open the feedback popup and leave the player unrated. Four are kept as a rating,
    /// and the toast appears because the store page fails to open.
    /// </summary>
    [Theory]
    [InlineData(3, false), InlineData(4, true)]
    public void APoorRatingAsksForFeedbackAndAGoodOneIsKept(int stars, bool rated)
    {
        App.OpensUrls = Task.FromResult(false);
        GameServices.StorePage = "store:game";
        Panels.PushPanelToTop(PopupRating.Build());
        Tap($"Star {stars}");
        Tap("Send");
        Assert.Equal((rated, !rated, rated), (Data.PlayerData.rated, Panels.TopPanel is PopupFeedback, Sees("Toast")));
    }

    [Fact]
    public void TheSocialPagePaysOnce()
    {
        var coins = Data.PlayerData.coins + Data.RemoteConfig.open_fanpage_coin;
        Home.SetPage(SnapScrollPage.Tab.Team);
        App.OpensUrls = Task.FromResult(false);
        Tap("Social page/Like");
        Assert.True(Sees("Toast"));
        // While this task is pending, two taps must open one page. With the failed attempt before,
        // that makes two opened addresses.
        var browser = new TaskCompletionSource<bool>();
        App.OpensUrls = browser.Task;
        for (var click = 0; click < 2; click++) Tap("Social page/Like");
        Assert.Null(Panels.TopPanel);
        browser.SetResult(true);
        App.Run(1);
        Assert.IsType<PopupReward>(Panels.TopPanel);
        Assert.Equal(2, App.OpenedUrls.Count);

        KillAndRestart();
        Arrive(4);
        Home.SetPage(SnapScrollPage.Tab.Team);
        App.Run(1);
        // The sum was worked out before the first tap, so a second payment would show here, even
        // after a restart.
        Assert.Equal(coins, Data.PlayerData.coins);
        Assert.Null(Scenes.FindFirst<Runtime.FanpageButton>());
    }
}
