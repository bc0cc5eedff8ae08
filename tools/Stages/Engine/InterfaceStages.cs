/*
 * Builds small working screens, from a popup and a scrolling list to switches, a dropdown, text
 * fields and a closing curtain. Each stage adds one tree made with Ui.Screen and nested With
 * calls. Widgets that must be reached later are assigned to locals in the middle of that tree, so
 * the order of its elements matters. Some stages then act on these locals, with a click, a press
 * or a tween, to show the widget in use. Tab and Switch make the two kinds of toggles.
 */
namespace Stages;

/// <summary>Every widget in a use that players know from the game, built with the engine's own words alone.</summary>
[Stages]
public static class InterfaceStages
{
    /// <summary>A popup of nested boxes, a row that shares its room, and texts of several styles.</summary>
    public static Stage Popup => new(() =>
    {
        var taps = 0;
        // Assigned inside the tree by the ribbon, which must come before the first call of Button:
        // that local function captures title, and the compiler wants it assigned by then.
        Label title;
        Scenes.Active.Add(Ui.Screen("Screen").With([
            new Image { Color = "#1A0C34" },
            Ui.Box("Popup", 900, 980).With([
                new Image("popup-frame"),
                Ui.Box("Ribbon", 760, 190).Top(-90).Shift(-50, 0)
                    .With([new Image("ribbon"), title = Ui.Text("TAKE A BREAK", 80, TextStyle.Title).Shift(0, 12).FillWidth(110)]),
                Button("Close", "btn-red", 120, 120).Top(-40).Right(-30).With([Ui.Picture("icon-close", 64)]),
                Ui.Text("Your food stays warm.<br>Come back soon!", 44, TextStyle.Body).Top(160).Height(120),
                Ui.Row("Switches", 48).At(0, 60).With([
                    Button("Music", "btn-blue", 170, 170).With([Ui.Picture("icon-music-on", 100)]),
                    Button("Sound", "btn-blue", 170, 170).With([Ui.Picture("icon-sound-on", 100)]),
                    Button("Shaking", "btn-blue", 170, 170).With([Ui.Picture("icon-vibration-off", 100)]),
                ]),
                Button("Resume", "btn-green", 620, 170).Bottom(130).With([Ui.Text("RESUME", 72, TextStyle.Button)]),
            ]),
        ]));

        // The buttons share one counter and write to the heading. Tapping Music and then Resume
        // shows "Music 1" and then "Resume 2".
        SceneObject Button(string name, string art, float width, float height) => Ui.Box(name, width, height).With([
            new Image(art), new Button { Clicked = () => title.Text = $"{name} {++taps}" }]);
    });

    /// <summary>A list that scrolls, springs at its ends, and lets its rows be tapped.</summary>
    public static Stage List => new(() =>
    {
        var rows = Ui.Column("Rows", 16);
        // Thirty rows of 140 are at least 4200 high, in a view of 1080, so there is plenty to
        // scroll.
        for (var i = 1; i <= 30; i++) rows.Add(Row(i));
        Scenes.Active.Add(Ui.Screen("Screen").With([
            new Image { Color = "#47248A" },
            Ui.Box("Paper", 940, 1300).With([new Image("popup-frame"), Ui.Scroll(rows, 800, 1080)]),
        ]));

        static SceneObject Row(int place)
        {
            // Kept in a local of its own, because the click handler below has to reach the row to
            // change its picture.
            var row = Ui.Box("Row " + place, 780, 140);
            return row.With([
                new Image("pill"),
                new RowLayout { Padding = new(28, 0, 28, 0), Spacing = 20, Alignment = Alignment.MiddleLeft },
                new Button { Clicked = () => row.Get<Image>()!.Sprite = Art.Get("btn-amber") },
                Ui.Text(place + ".", 44, TextStyle.Gold),
                Ui.Picture(place % 2 == 0 ? "avatar-fox" : "avatar-panda", 100),
                Ui.Text("Player with a name " + place, 40).FlexibleWidth(),
                Ui.Picture("icon-trophy", 70),
                Ui.Text((3100 - place * 100).ToString("N0"), 40),
            ]);
        }
    });

    /// <summary>A group of which one is always on, and a free switch.</summary>
    public static Stage Switches => new(() =>
    {
        // One and the same group is a component of the row and is handed to the tabs, so it has to
        // exist before them. The first tab starts lit.
        var tabs = new ToggleGroup();
        Scenes.Active.Add(Ui.Screen("Screen").With([
            new Image { Color = "#47248A" },
            Ui.Row("Tabs", 12).At(0, 560)
                .With([tabs, Tab("tab-home", tabs, true), Tab("tab-shop", tabs), Tab("tab-rank", tabs), Tab("tab-team", tabs)]),
            Switch("Music").At(0, 300),
        ]));
    });

    /// <summary>An open list of choices over other things.</summary>
    public static Stage Choice => new(() =>
    {
        Label caption;
        Dropdown choice;
        Scenes.Active.Add(Ui.Screen("Screen").With([
            new Image { Color = "#47248A" },
            Ui.Box("Under", 760, 170).At(0, -160).With([new Image("btn-green"), Ui.Text("PLAY", 80, TextStyle.Play)]),
            Ui.Box("Language", 500, 100).At(0, 100).With([
                new Image("pill"),
                caption = Ui.Text("", 44),
                choice = new Dropdown
                {
                    Caption = caption,
                    Ground = Art.Get("cell"),
                    Options = ["English", "Deutsch", "Tiếng Việt", "Русский", "한국어"],
                    Index = 1,
                },
            ]),
        ]));
        // Clicked once the tree is in the scene, so that the stage shows the list open, with
        // "Deutsch" at index 1 as the choice.
        choice.Click();
    });

    /// <summary>A field for a name, with the keys on it.</summary>
    public static Stage Writing => new(() =>
    {
        // The field is assigned first in its box, and the two lines after it use it. An assignment
        // yields its value, so each text becomes a child of the box and is made known to the field
        // in one step.
        TextField name;
        Label greeting;
        Scenes.Active.Add(Ui.Screen("Screen").With([
            new Image { Color = "#47248A" },
            greeting = Ui.Text("", 60, TextStyle.Gold).At(0, 200).Named("Greeting"),
            Ui.Box("Name", 700, 130).With([
                new Image("cell"),
                name = new TextField { MaxLength = 16 },
                name.Hint = Ui.Text("Tap to write your name", 44, TextStyle.Body),
                name.Label = Ui.Text("", 52, TextStyle.Body),
            ]),
        ]));
        // The greeting repeats what the player types, so tags in a name must appear as plain
        // characters.
        greeting.RichText = false;
        // An empty name clears the greeting, which would otherwise read "Hello, !".
        name.Edited = text => greeting.Text = text.Length > 0 ? $"Hello, {text}!" : "";
        name.Text = "Mika";
        // Presses the field as a finger would, so that it is being written in when the stage is
        // shown.
        name.OnPointerDown(new());
    });

    /// <summary>A box for a longer letter.</summary>
    public static Stage WritingALetter => new(() =>
    {
        TextField letter;
        Scenes.Active.Add(Ui.Screen("Screen").With([
            new Image { Color = "#47248A" },
            Ui.Box("Letter", 800, 420).With([
                new Image("cell"),
                letter = new TextField { MultiLine = true, MaxLength = 300 },
                letter.Label = Ui.Text("", 44, TextStyle.Body).Fill(40),
            ]),
        ]));
        // A letter begins in the upper left corner and grows downwards. The sample holds a line
        // break, which is why the field is a MultiLine one.
        letter.Label.Align = TextAlign.Left;
        letter.Label.VerticalAlign = VerticalAlign.Top;
        letter.Text = "I like the frog.\nPlease let the bear dance when a level is done, he looks as if he wanted to.";
        letter.OnPointerDown(new());
    });

    /// <summary>
    /// Makes a tab whose cell turns amber while it is on. The picture, the cell and the toggle are
    /// in place before IsOn is set, because Show looks up the tab's Image.
    /// </summary>
    private static SceneObject Tab(string art, ToggleGroup group, bool on = false)
    {
        var tab = Ui.Box(art, 200, 200);
        var toggle = new Toggle { Group = group, Changed = Show };
        tab.With([new Image("cell"), Ui.Picture(art, 150), toggle]);
        toggle.IsOn = on;
        // Setting IsOn to false on a toggle that is already off need not raise Changed, so the
        // unlit colour is painted directly.
        if (!on) Show(false);
        return tab;

        void Show(bool lit) => tab.Get<Image>()!.Color = lit ? "#FFC04A" : "#FFFFFF";
    }

    /// <summary>
    /// Belongs to no group, so it may be switched off by itself. IsOn is set before Changed is
    /// attached, so the first value runs no callback; the picture therefore has to start as
    /// "toggle-on" to agree with it.
    /// </summary>
    private static SceneObject Switch(string name)
    {
        var picture = new Image("toggle-on");
        return Ui.Box(name, 200, 112)
            .With([picture, new Toggle { IsOn = true, Changed = on => picture.Sprite = Art.Get(on ? "toggle-on" : "toggle-off") }]);
    }

    /// <summary>The curtain before a scene change, half closed.</summary>
    public static Stage Curtain => new(() =>
    {
        RoundHole cover;
        Scenes.Active.Add(Ui.Screen("Screen").With([
            Ui.Picture("bg-home", 1080),
            cover = Ui.Box(new RoundHole { Color = "#1B1450", Radius = 1400 }),
        ]));
        // Shrinks the hole from its present 1400 to 0 in one second. At .6 the easing has covered
        // .68 of the way, which leaves a radius of about 448.
        Tween.To(() => cover.Radius, r => cover.Radius = r, 0, 1).SetEase(Ease.InOutQuad);
    })
    { LookAfter = .6f };
}
