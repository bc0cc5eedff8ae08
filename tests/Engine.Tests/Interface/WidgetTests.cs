/*
 * Shows a ready-made stage, finds a widget on it and works it through the headless app as a user
 * would, then compares the widget's state and events with what is expected. Show always comes
 * first, as it puts up the widgets and runs some frames. Input calls such as Tap and PressKey then
 * act on whatever is in front or has the focus, so the order of steps within a test matters. The
 * cases cover toggles, dropdowns, text fields with input methods, scrolling lists and the memory
 * use of idle screens.
 */
using Stages;

namespace EngineTests;

/// <summary>Uses the widgets on the stages that developers look at.</summary>
public sealed class WidgetTests : IDisposable
{
    private readonly HeadlessApp _app = new(1080, 2340);
    public void Dispose() => _app.Dispose();

    private void Show(Stage stage)
    {
        stage.Show();
        _app.Run(.1f);
    }

    [Fact]
    public void OneTabIsAlwaysOnAndTheOldOneHearsFirst()
    {
        Show(InterfaceStages.Switches);
        var heard = new List<string>();
        // The loop variable is new in each round, so every handler keeps its own toggle's name.
        foreach (var toggle in Scenes.FindAll<Toggle>()) toggle.Changed += on => heard.Add(toggle.Name + (on ? "+" : "-"));
        _app.Tap("tab-shop");
        // A second tap on the active tab changes nothing and raises no event.
        _app.Tap("tab-shop");
        // Setting a tab from code goes the same way as a tap: the old tab reports first, then the
        // new one.
        Scenes.FindFirst<ToggleGroup>()!.Members[2].IsOn = true;
        _app.Tap("Music");
        _app.Find("Music").Add(new CanvasGroup { Interactable = false });
        _app.Tap("Music");
        Assert.Equal("tab-home- tab-shop+ tab-shop- tab-rank+ Music-", string.Join(' ', heard));
    }

    [Fact]
    public void DropdownsOpenChooseAndClose()
    {
        Show(InterfaceStages.Choice);
        var choice = Scenes.FindFirst<Dropdown>()!;
        _app.Tap(_app.Find("Lines").Children[2]);
        // Anonymous objects compare by value, and a failure shows the member names.
        Assert.Equal(
            new { Index = 2, CaptionText = "Tiếng Việt", IsOpen = false },
            new { choice.Index, CaptionText = choice.Caption!.Text, choice.IsOpen });
        _app.Tap(choice);
        // A tap outside closes the list and keeps the choice.
        _app.Tap(new Vector2(20, 20));
        Assert.Equal((2, false), (choice.Index, choice.IsOpen));
    }

    [Fact]
    public void LettersHaveLinesAndTheCaretGoesWhereOneTaps()
    {
        Show(InterfaceStages.WritingALetter);
        var field = Scenes.FindFirst<TextField>()!;
        field.Text = "WWWW";
        // In this field Enter starts a new line instead of submitting.
        _app.PressKey(Key.Enter);
        _app.TypeText("👍🏽");
        Assert.Equal("WWWW\n👍🏽", field.Text);
        // The emoji is a thumb plus a skin tone, four UTF-16 units, and one Backspace removes it
        // whole.
        _app.PressKey(Key.Backspace);
        // Between the second and the third letter of the first line.
        var label = field.Label!;
        // Four equal letters make half the width the gap between the second and the third.
        var width = field.Label!.PreferredSize().X;
        _app.Tap(WorldPoint.ToScreen(label.Rect)
            + new Vector2(label.Rect.LocalArea.X + width / 2, label.Rect.LocalArea.Max.Y - 20) * Canvas.ScaleFactor);
        _app.TypeText("-");
        Assert.Equal("WW-WW\n", field.Text);
        field.Text = "👍🏽";
        // The caret lands behind the emoji and never between its two parts.
        _app.Tap(field);
        _app.TypeText("-");
        Assert.Equal("👍🏽-", field.Text);
    }

    [Fact]
    public void TheCaretRunsToTheLeftInHebrew()
    {
        Show(InterfaceStages.WritingALetter);
        var field = Scenes.FindFirst<TextField>()!;
        field.Text = "אבגד";
        var label = field.Label!;
        // The right end of the text is its beginning in Hebrew, so the next letter goes in front
        // of all others.
        _app.Tap(WorldPoint.ToScreen(label.Rect)
            + new Vector2(label.Rect.LocalArea.X + label.PreferredSize().X, label.Rect.LocalArea.Max.Y - 20) * Canvas.ScaleFactor);
        _app.TypeText("ה");
        // Left moves on in reading order here, past the alef, so the vav lands behind it.
        _app.PressKey(Key.Left);
        _app.TypeText("ו");
        Assert.Equal("האובגד", field.Text);
    }

    [Fact]
    public void FieldsTakeWhatIsTyped()
    {
        Show(InterfaceStages.Writing);
        var field = Scenes.FindFirst<TextField>()!;
        var submitted = "";
        field.Submitted = text => submitted = text;
        field.Text = "";
        _app.TypeText("M😀x");
        // From "M😀x", Left puts the caret before the x, two Backspaces remove the emoji and the M,
        // and the third finds nothing to remove.
        foreach (var key in (Key[])[Key.Left, Key.Backspace, Key.Backspace, Key.Backspace, Key.End]) _app.PressKey(key);
        _app.TypeText(" <b>a longer name</b>");
        // The field holds 16 characters and drops the rest. Tags count as plain letters.
        Assert.Equal("x <b>a longer na", field.Text);
        Assert.Equal("Hello, x <b>a longer na!", _app.Find("Greeting").Get<Label>()!.Text);
        _app.PressKey(Key.Enter);
        Assert.Equal((field.Text, null), (submitted, TextField.Focused));
        // Enter has taken the focus away, so this goes nowhere; the tap outside further down does
        // the same for the second "?".
        _app.TypeText("?");
        _app.Tap(field);
        _app.PressKey(Key.End);
        _app.PressKey(Key.Backspace);
        _app.Tap(new Vector2(20, 20));
        _app.TypeText("?");
        Assert.Equal("x <b>a longer n", field.Text);

        _app.Tap(field);
        // With everything selected, the first text replaces it and the second is added behind.
        _app.PressKey(Key.A, holding: Key.LeftControl);
        _app.TypeText("Bo");
        _app.TypeText("b");
        Assert.Equal("Bob", field.Text);
    }

    [Fact]
    public void WhatAnInputMethodStillComposesBelongsToTheText()
    {
        Show(InterfaceStages.Writing);
        var field = Scenes.FindFirst<TextField>()!;
        field.Text = "김";
        Compose("ㅁ", "김ㅁ");
        Compose("민", "김민");
        Compose("ㅅ", "김민ㅅ", typed: "민");
        Compose("수", "김민수");
        _app.PressKey(Key.Backspace); // the input method's own
        // Had the field obeyed the Backspace as well, 민 would be gone here.
        Compose("ㅅ", "김민ㅅ"); // its answer to that
        Compose("", "김민");
        Assert.Equal("Hello, 김민!", _app.Find("Greeting").Get<Label>()!.Text);

        _app.PressKey(Key.Left);
        Compose("수", "김수민");
        _app.PressKey(Key.A, holding: Key.LeftControl); // ends no composition
        Compose("", "김수민", typed: "수");
        _app.PressKey(Key.A, holding: Key.LeftControl);
        Compose("이", "이");
        // The limit of 16 holds for composed text too: one kept letter and 15 of the 17 composed.
        Compose("abcdefghijklmnopq", "이abcdefghijklmno", typed: "이");
        Compose("", "이");

        void Compose(string text, string expected, string typed = "")
        {
            _app.Compose(text, typed);
            _app.Step();
            Assert.Equal(expected, field.Text);
        }
    }

    /// <summary>
    /// The first three ways come before a frame has run on the composition, the last two after one.
    /// </summary>
    [Theory]
    [InlineData("leave")]
    [InlineData("move the caret")]
    [InlineData("write elsewhere")]
    [InlineData("change the window")]
    [InlineData("close")]
    public void ACompositionIsKeptOnceHoweverItEnds(string way)
    {
        Show(InterfaceStages.Writing);
        var field = Scenes.FindFirst<TextField>()!;
        var other = new TextField();
        Scenes.Active.Add(Ui.Screen("Second").With([Ui.Box("Other", 1, 1).With([other])]));
        field.Text = "김민";
        _app.Compose("수");
        if (way == "leave") _app.Tap(new Vector2(20, 20));
        if (way == "move the caret") _app.Tap(field);
        if (way == "change the window") _app.SetFocused(false);
        _app.Step();
        if (way == "write elsewhere") other.TakeFocus();
        if (way == "close") field.Owner.SetActive(false);
        _app.Step();
        Assert.Equal("김민수", field.Text);

        field.Owner.SetActive(true);
        // Skipped where a field already has the focus. After "write elsewhere" that is the other
        // field, so the sum of both texts shows that the late text is dropped there too.
        if (way is not ("move the caret" or "write elsewhere")) field.TakeFocus();
        _app.TypeText("수"); // some input methods hand over only now what the field has kept
        Assert.Equal("김민수", field.Text + other.Text);
        field.TakeFocus();
        _app.PressKey(Key.End);
        // The same syllable composed anew must count: only one late repeat is swallowed.
        _app.Compose("수");
        _app.Step();
        _app.Compose("", typed: "수");
        _app.Step();
        Assert.Equal("김민수수", field.Text);
    }

    [Fact]
    public void ListsGlideAndSpringBack()
    {
        Show(InterfaceStages.List);
        var view = Scenes.FindFirst<ScrollView>()!;
        var heard = 0;
        view.Moved += _ => heard++;
        _app.Run(.2f);
        // Position 1 is the top, and a list at rest raises no Moved.
        Assert.Equal((1, 0), (view.Position.Y, heard));

        _app.DragBy(_app.Find("Row 4"), new(0, 300));
        var letGo = view.Position.Y;
        Assert.InRange(letGo, .8f, .95f);
        _app.Run(1);
        // It must glide at least .03 further after it was let go.
        Assert.InRange(view.Position.Y, .3f, letGo - .03f);
        // A drag that starts on a button must leave none of them looking pressed.
        Assert.All(Scenes.FindAll<Button>(), b => Assert.Equal("pill", b.Get<Image>()!.Sprite!.Name));

        view.Stop();
        view.Position = new(0, 1);
        _app.Drag(new Vector2(540, 1170), new Vector2(540, 770), .1f);
        // Pulled beyond the top, the list overshoots a little, then springs back to 1.
        Assert.InRange(view.Position.Y, 1.01f, 1.2f);
        _app.Run(1);
        Assert.Equal(1, view.Position.Y, .0001f);
        _app.Wheel(new(540, 1170), -2);
        _app.Run(1);
        // Position is a share of the range, so it is multiplied by Range to compare with wheel
        // steps.
        Assert.Equal(view.WheelStep * 2, (1 - view.Position.Y) * view.Range.Y, .5f);
        heard = 0;
        _app.Run(.5f);
        Assert.Equal(0, heard);
        _app.Tap("Row 4");
        Assert.Equal("btn-amber", _app.Find("Row 4").Get<Image>()!.Sprite!.Name);
    }

    [Fact]
    public void RestingScreensAllocateNothing()
    {
        foreach (var stage in (Stage[])[InterfaceStages.Popup, InterfaceStages.List, InterfaceStages.Switches, InterfaceStages.Curtain])
            stage.Show();
        // Opening animations and first-time allocations must be over before the count starts.
        _app.Run(2);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++) _app.Step();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
