/*
 * Builds the controls that keep a state: toggles that swap sprites between off and on, and a row
 * of tabs joined in one group. Each method first wires toggles to their scene objects, then sets
 * the starting state through SetSilently, and hands back the toggle or group.
 */
namespace Toolkit;

public static partial class Theme
{
    /// <summary>A slide switch.</summary>
    public static JustToggle Switch(bool on = false)
    {
        var toggle = new JustToggle();
        var image = Ui.Box(new Image("toggle-off"), 140, 84).Named("Switch");
        toggle.spriteTransitions.Add(new() { target = image, off = Art.Get("toggle-off"), on = Art.Get("toggle-on") });
        image.Owner.Add(toggle);
        toggle.SetSilently(on);
        return toggle;
    }

    /// <summary>
    /// A button that stays on or off, with two pictures: <c>IconSwitch("icon-music")</c> shows icon-music-on or icon-music-off.
    /// </summary>
    public static JustToggle IconSwitch(string art, bool on = true, float size = 170)
    {
        var toggle = new JustToggle();
        var picture = Ui.Picture(art + "-off", height: size * .62f);
        var box = ButtonBox(art, ButtonColor.Grey, size, size * .94f).With([toggle, Face(size * .94f).With([picture])]);
        toggle.spriteTransitions.Add(new() { target = picture, off = Art.Get(art + "-off"), on = Art.Get(art + "-on") });
        // The box's own image, which ButtonBox made grey, follows the same toggle, so ground and
        // picture change together.
        toggle.spriteTransitions.Add(new() { target = box.Get<Image>(), off = Art.Get("btn-grey"), on = Art.Get("btn-blue") });
        toggle.SetSilently(on);
        return toggle;
    }

    /// <summary>A row of tabs, with a light background that slides to the chosen one. The first is on.</summary>
    public static CustomToggleGroup Tabs(float width, params ReadOnlySpan<string> names)
    {
        var group = new CustomToggleGroup();
        var box = Ui.Box("Tabs", width, 110).With([new Image("pill") { CatchesPointer = false, PixelsPerUnitMultiplier = .7f }, group]);
        var ground = Ui.Box(new Image("btn-amber") { CatchesPointer = false, PixelsPerUnitMultiplier = 1.5f }, 1, 92).Named("Ground");
        // Goes in before the tabs, so that it lies behind their words.
        box.With([ground]);
        group.dynamicBackground = ground.Rect;
        group.resizeY = false;

        // Leaves 12 free at each end: a width of 624 with three names gives steps of 200, centred
        // at -200, 0 and 200.
        var step = (width - 24) / names.Length;
        for (var i = 0; i < names.Length; i++)
        {
            var tab = new JustToggle { Group = group };
            box.With([Ui.Box(names[i], step, 110).At(step * (i - (names.Length - 1) / 2f), 0).With([
                new Image { Visible = false }, tab, Ui.Text(names[i], 42).FillWidth(16).Shift(0, 4),
            ])]);
            group.toggles.Add(tab);
        }
        // Needs at least one name, as an empty row has no first toggle.
        group.toggles[0].SetSilently(true);
        return group;
    }
}
