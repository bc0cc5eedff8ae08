/*
 * Plays the profile popup and the smaller name dialog through taps, keys and text that is still
 * being composed, then compares the result with Data.PlayerData. Most tests restart the game
 * first, so that only what was really stored counts. The profile is reached by tapping the avatar
 * at home, while the dialog is opened directly. Press leaves time after its taps; where a test
 * calls App.Tap or App.Quit and restarts at once, the missing time is part of what is tested.
 */
using LiveOps;
using LiveOps.UI;

namespace GameTests;

public sealed class ProfileTests : HomeSession
{
    /// <summary>
    /// The pause lets a tab or popup finish its change before the next path is looked up.
    /// </summary>
    private void Press(params string[] paths)
    {
        foreach (var path in paths)
        {
            App.Tap(path);
            App.Run(.7f);
        }
    }

    /// <summary>
    /// Selecting everything first makes the typed text replace the old name instead of joining it.
    /// </summary>
    private void TypeName(string name)
    {
        Press("Name field");
        TextField.Focused!.SelectAll();
        App.TypeText(name);
    }

    [Theory]
    [InlineData(2, 2), InlineData(7, 0)] // frame 7 is locked
    public void ChoicesOutlastTheTabsAndAreKeptOnlyWhenSaved(int frame, int keptFrame)
    {
        Arrive(4);
        App.Tap(Home.Owner.GetInChildren<PlayerAvatar>()!);
        App.Run(1);
        Press("Choice 3", "Tabs/Frames");
        var animals = Scenes.FindAll<FrameSelection>().Select(static cell => cell.Owner.GetInChildren<AvatarFrame>()!.imgAvatar.Sprite);
        Assert.Equal([Art.Get("avatar-unknown")], animals.Distinct());
        Press($"Choice {frame}", "Tabs/Avatars");
        // Changing tabs twice has carried the choices along, but nothing may reach the player's
        // data before Save.
        Assert.Equal((0, 0), (Data.PlayerData.avatar, Data.PlayerData.avatarFrame));
        // Only the first name is accepted, with its trailing space. Two letters and four blanks
        // are refused, so it is still the one that is saved.
        TypeName("雪ん子 ");
        TypeName("An");
        TypeName("    ");
        App.Find("Error");
        // No time runs between the tap and the kill, so saving must not be put off.
        App.Tap("Save");
        KillAndRestart();
        Assert.Equal(
            new { Avatar = 3, AvatarFrame = keptFrame, UserName = "雪ん子 " },
            new { Avatar = Data.PlayerData.avatar, AvatarFrame = Data.PlayerData.avatarFrame, UserName = Data.PlayerData.userName });
    }

    [Fact]
    public void EachTapOnALockedFrameSaysWhereItIsToBeHad()
    {
        Arrive(4);
        App.Tap(Home.Owner.GetInChildren<PlayerAvatar>()!);
        App.Run(1);
        Press("Tabs/Frames");
        var told = new List<string>();
        // Seven frames from 4 to 10, in the order of the expected names.
        foreach (var frame in Enumerable.Range(4, 7))
        {
            // The second tap on the same frame must leave the tooltip showing, not switch it off.
            // Its second line names the place.
            Press($"Choice {frame}", $"Choice {frame}");
            told.Add(App.Find("Tooltip").GetInChildren<Label>()!.Text.Split('\n')[1]);
        }
        Assert.Equal(["GRILL RUSH I", "DELIVERY CUP", "GRILL RUSH II", "GRILL RUSH III", "STAR CHEST", "CHILLI CHAMP", "WEEKLY CONTEST"], told);
        Press("Choice 2");
        // The search includes inactive objects, as a hidden tooltip would otherwise not be found
        // at all.
        Assert.False(Scenes.FindFirst<MessageTooltipBox>(includeInactive: true)!.Owner.ActiveSelf);
    }

    [Fact]
    public void AKoreanNameKeepsTheSyllableThatWasTypedLast()
    {
        Arrive(4);
        App.Tap(Home.Owner.GetInChildren<PlayerAvatar>()!);
        App.Run(1);
        Press("Name field");
        // Two syllables are typed and the third is still being composed when Save is pressed;
        // saving has to take it in.
        App.Compose("수", typed: "김민");
        Press("Save");
        Assert.Equal("김민수", Data.PlayerData.userName);

        // The Latin letters that a short Chinese name is made of are no name yet.
        Press("Name field");
        App.PressKey(Key.A, holding: Key.LeftControl);
        App.Compose("wang fang");
        App.Step();
        // The composing ends in two characters, which are too few, so the old name stays.
        App.Compose("", typed: "王芳");
        App.Step();
        Assert.Equal("김민수", Data.PlayerData.userName);

        App.PressKey(Key.Escape);
        App.Run(1);
        Panels.Open<PopupEditUserName>();
        App.Run(1);
        App.PressKey(Key.A, holding: Key.LeftControl);
        App.Compose("준", typed: "이서");
        Press("OK");
        Assert.Equal("이서준", Data.PlayerData.userName);
    }

    /// <summary>A "&lt;" deletes a letter.</summary>
    [Fact]
    public void ANameOfWhichTooLittleIsLeftComesBackAsItWasBeforeTheDeleting()
    {
        Arrive(4);
        App.Tap(Home.Owner.GetInChildren<PlayerAvatar>()!);
        App.Run(1);
        Check("Pepper<<<", "Pep");
        Check("Pepper<<<<", "Pepper");
        Check("Pepper<<<<<<", "Pepper");
        // Four deletions leave "Pe", "ggy" makes it "Peggy" and one more deletion "Pegg", which is
        // long enough to stay. In the next case three deletions lead back to "Pe", and what
        // returns is "Peggy", the name before the latest deleting, not "Pepper".
        Check("Pepper<<<<ggy<", "Pegg");
        Check("Pepper<<<<ggy<<<", "Peggy");
        Check("Pepper<", "Peppe");
        App.Tap("Save"); // from now on that is the name
        Press("Name field");
        for (var i = 0; i < 3; i++) App.PressKey(Key.Backspace);
        App.Step();
        Assert.Equal("Peppe", Data.PlayerData.userName);
        Press("Name field");
        // A composition that is begun and withdrawn must not count as typing, or the three
        // deletions after it would start from a wrong name.
        App.Compose("ㅅ"); // is taken back before it is a letter
        App.Step();
        App.Compose("");
        for (var i = 0; i < 3; i++) App.PressKey(Key.Backspace);
        App.Quit();
        KillAndRestart();
        Assert.Equal("Peppe", Data.PlayerData.userName);

        void Check(string keys, string kept)
        {
            Press("Name field");
            App.PressKey(Key.A, holding: Key.LeftControl);
            foreach (var key in keys)
            {
                if (key == '<') App.PressKey(Key.Backspace);
                else App.TypeText($"{key}");
                App.Step();
            }
            // The keys stand on both sides so that a failure shows which case it was.
            Assert.Equal((keys, kept), (keys, Data.PlayerData.userName));
        }
    }

    [Theory]
    [InlineData("close", 0), InlineData("close", 1), InlineData("close", 2)]
    [InlineData("minimise", 0), InlineData("minimise", 1), InlineData("minimise", 2)]
    public void ANameIsSavedWhenTheWindowGoesInTheMiddleOfIt(string way, int framesLater)
    {
        Arrive(4);
        App.Tap(Home.Owner.GetInChildren<PlayerAvatar>()!);
        App.Run(1);
        Press("Name field");
        App.Compose("수", typed: "김민");
        // Up to two frames pass, so the window goes both before and after the game has had a
        // chance to handle the input. Save is never pressed.
        for (var i = 0; i < framesLater; i++) App.Step();
        if (way == "close") App.Quit();
        else App.SetPaused(true);
        KillAndRestart();
        Assert.Equal("김민수", Data.PlayerData.userName);
    }

    [Fact]
    public void TheNameDialogTrimsAndRefusesAShortName()
    {
        Arrive(4);
        Panels.Open<PopupEditUserName>();
        App.Run(1);
        App.Tap(new Vector2(540, 20)); // beside the dialog
        App.Run(.5f);
        Assert.Null(Panels.TopPanel);
        Panels.Open<PopupEditUserName>();
        App.TypeText("  Al  "); // the field has the focus
        App.Run(.7f);
        Press("OK");
        App.Find("Error");
        Assert.Empty(Data.PlayerData.userName);
        App.PressKey(Key.Enter);
        // Takes away the two trailing blanks. The field then holds "  Al", "ly " makes it "  Ally
        // ", and trimming leaves "Ally".
        for (var i = 0; i < 2; i++) App.PressKey(Key.Backspace); // the field still has it
        App.TypeText("ly ");
        App.PressKey(Key.Enter);
        Assert.Null(Panels.TopPanel);
        KillAndRestart();
        Assert.Equal("Ally", Data.PlayerData.userName);
    }
}
