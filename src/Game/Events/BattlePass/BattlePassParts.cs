namespace LiveOps.UI;

/// <summary>The pieces that the battle pass's screens share.</summary>
public static class BattlePassParts
{
    /// <summary>A green bar with the level on a badge over its left end.</summary>
    public static ProgressBar XpBar(float width, float height)
    {
        var bar = Theme.Bar(width, height).Named("XP");
        var side = height * 1.6f;
        bar.imgProgressValue!.Sprite = Art.Get("bar-green");
        bar.txtValue!.Shift(height * .2f, 0);
        bar.txtRank = Ui.Text("", side * .46f).FillWidth(side * .14f).Shift(0, 2);
        bar.Owner.With([Ui.Picture("step-done", side).Left(-side * .6f).Owner.With([bar.txtRank])]);
        return bar;
    }

    /// <summary>The king between his two friends. Their lower edge is that of the box.</summary>
    public static SceneObject Heroes(float kingWidth = 600) => Ui.Box("Heroes", 1080, kingWidth * .93f).With([
        Theme.Hero("hero-lion", 370, order: 1).Bottom(-20).Shift(-355, 0),
        Theme.Hero("hero-rabbit", 370, order: 2).Bottom(-20).Shift(365, 0),
        Theme.Hero("hero-bear-king", kingWidth).Bottom(),
    ]);

    /// <summary>A popup in the night: the heroes over a ribbon and a violet card, with a button over the card's lower edge.</summary>
    /// <param name="popup">It gets a close button.</param>
    /// <param name="title">A text of <see cref="LocalizationLiveOps"/>.</param>
    /// <param name="button">The main button.</param>
    /// <param name="parts">They lie on the card, which is 960 by 900.</param>
    public static SceneObject Celebration(PanelController popup, int title, SimpleTextButton button, params ReadOnlySpan<UiPart> parts) =>
        Theme.FullPanel(popup, Theme.NightGround(raysY: 420), [
            Theme.Fireworks(1000, 500).At(0, 620),
            Heroes(kingWidth: 680).At(0, 540),
            Theme.Card(CardColor.Violet, 960, 900, beamsAt: new(0, 110)).At(0, -230).Follows(0).With(parts),
            Theme.Ribbon("", 1000).At(0, 190).LocalizeLiveOps(title),
            button.At(0, -680).Follows(5),
        ]).Owner;

    /// <summary>A label for a sentence on the card of a <see cref="Celebration"/>.</summary>
    public static Label Sentence() =>
        Ui.Text("", 52, TextStyle.Label with { WrapsFirst = true }).Size(820, 140);

    /// <summary>A heart with the number of lives that the pass allows.</summary>
    public static Label Heart(float side)
    {
        var lives = Ui.Text("", side * .46f, TextStyle.Counter).Shift(0, side * .04f);
        Ui.Picture("icon-heart", side).Owner.With([lives]);
        return lives;
    }

    /// <summary>Shows what buyers keep for the season: the first rung's avatar in its frame, and their number of lives.</summary>
    public static void ShowPerks(AvatarView avatar, Label lives)
    {
        var data = Data.DataManager.Instance;
        var pass = data.DataCollection.battlePass;
        var rewards = pass.BPConfig.levels.FirstOrDefault()?.GetPremiumRewards() ?? [];
        var moreLives = pass.IsPremiumUnlocked ? 0 : Find(IDs.RwType.r_MaxLive)?.value ?? 0;
        avatar.Init(Find(IDs.RwType.r_AvatarFrame)?.id ?? 0, Find(IDs.RwType.r_Avatar)?.id ?? 0, score: 0);
        lives.Text = $"{data.PlayerData.MaxLive + moreLives}";

        Config.RewardConfig? Find(IDs.RwType type) => Array.Find(rewards, row => row.type == type);
    }
}
