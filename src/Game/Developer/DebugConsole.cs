/*
 * Turns the public members of option containers into an editable list by reflection. Build fills
 * the list and then lays the window around it. While filling, a property becomes a row whose
 * closure in _refreshes copies the current value to the screen, and a method becomes a button.
 * OnFrame runs those closures about twice a second, after rebuilding the rows if the set of
 * containers has changed. Input goes the other way, straight from the control's event into the
 * property.
 */
using System.Reflection;
using Category = System.ComponentModel.CategoryAttribute;
using DisplayName = System.ComponentModel.DisplayNameAttribute;

namespace LiveOps;

/// <summary>Shows the members of option containers that have a category: properties as fields, methods as buttons.</summary>
public sealed partial class DebugConsole : Component
{
    private const float RefreshTime = .5f;
    /// <summary>
    /// Belongs to the rows now in the list, so Fill clears both together; a closure left over would
    /// write to a destroyed control.
    /// </summary>
    private readonly List<Action> _refreshes = [];
    private readonly SceneObject _list = Ui.Column("Options", 14);
    private IReadOnlyList<object> _containers = [];
    /// <summary>
    /// A copy of the containers at the last filling. _containers is the live list, so a change
    /// shows only by comparison with this copy.
    /// </summary>
    private object[] _shown = [];
    /// <summary>
    /// Starts at zero, so the first frame already refreshes and fills the controls, which are
    /// created with empty texts.
    /// </summary>
    private float _wait;

    /// <summary>The console follows the list: containers may come and go while it is open.</summary>
    public static DebugConsole Build(IReadOnlyList<object> containers)
    {
        var console = new DebugConsole { _containers = containers };
        console.Fill();
        console.Lay(console._list);
        return console;
    }

    private void Fill()
    {
        // Iterates over a copy, because destroying a row may change the collection of children.
        foreach (var row in _list.Children.ToArray()) row.Destroy();
        _refreshes.Clear();
        _shown = [.. _containers];
        // Containers share their headings, so one that is switched on appears below a switch of its category.
        var options = _shown.SelectMany(static container => Members(container).Select(member => (Container: container, Member: member)));
        // Grouping keeps categories in the order of their first member, and the sort is stable:
        // members with equal keys, or none, which counts as 0, stay in their order. A negative key
        // moves a member to the front.
        foreach (var category in options.GroupBy(static option => CategoryOf(option.Member)!))
            AddCategory(category.Key, [.. category.OrderBy(static option => option.Member.GetCustomAttribute<SortAttribute>()?.Key ?? 0)]);
    }

    /// <summary>
    /// Rows are added as they come but buttons are collected, so a category's methods stand below
    /// its properties whatever their sort keys.
    /// </summary>
    private void AddCategory(string name, (object Container, MemberInfo Member)[] options)
    {
        _list.Add(Heading(name));
        var buttons = new List<SimpleTextButton>();
        foreach (var (container, member) in options)
        {
            if (member is PropertyInfo property) _list.Add(Field(container, property));
            // The delegate is bound to the container. Binding to Action throws for a method with
            // parameters or a result, so a method with a category must have neither.
            if (member is MethodInfo method) buttons.Add(Button(NameOf(method), method.CreateDelegate<Action>(container)));
        }
        if (buttons.Count > 0) _list.Add(Buttons(buttons));
    }

    /// <summary>
    /// Reflection promises no order, so members are sorted by the low 24 bits of their token, the
    /// row in the metadata table. The mask removes the table's number, which would otherwise put
    /// all methods before all properties.
    /// </summary>
    private static IEnumerable<MemberInfo> Members(object options) =>
        options.GetType().GetMembers().Where(static m => CategoryOf(m) != null).OrderBy(static m => m.MetadataToken & 0xFFFFFF);

    /// <summary>A member with a display name may take the category of its container's class. Null for a member that is no option.</summary>
    private static string? CategoryOf(MemberInfo member) => member.GetCustomAttribute<Category>()?.Category
        ?? (member.IsDefined(typeof(DisplayName)) ? member.ReflectedType!.GetCustomAttribute<Category>()?.Category : null);

    private static string NameOf(MemberInfo member) => member.GetCustomAttribute<DisplayName>()?.DisplayName ?? member.Name;

    /// <summary>The game may change any value meanwhile.</summary>
    protected override void OnFrame()
    {
        // While a text field has the focus, Escape leaves the console open.
        if (Input.WentDown(Key.Escape) && TextField.Focused == null) Owner.Destroy();
        if ((_wait -= Time.UnscaledDelta) > 0) return;
        _wait = RefreshTime;
        // Must precede the refreshes, so that they run for the new rows and not for those of a
        // dropped container.
        if (!_shown.SequenceEqual(_containers)) Fill();
        foreach (var refresh in _refreshes) refresh();
    }

    /// <summary>
    /// Writability is tested first, so a bool or enum without a setter becomes plain text instead
    /// of a control.
    /// </summary>
    private SceneObject Field(object options, PropertyInfo property)
    {
        var type = property.PropertyType;
        if (!property.CanWrite) return Row(NameOf(property), Value(property, options));
        if (type == typeof(bool)) return Row(NameOf(property), Switch(property, options));
        return Row(NameOf(property), type.IsEnum ? Choice(property, options) : Typed(property, options));
    }

    private Label Value(PropertyInfo property, object options)
    {
        var label = Ui.Text("", 32);
        _refreshes.Add(() => label.Text = Text(property, options));
        return label;
    }

    private JustToggle Switch(PropertyInfo property, object options)
    {
        var toggle = Theme.Switch();
        toggle.Changed += on => property.SetValue(options, on);
        // Set silently, so that a refresh does not count as a tap and write the value back.
        _refreshes.Add(() => toggle.SetSilently((bool)property.GetValue(options)!));
        return toggle;
    }

    /// <summary>Each tap gives the next value.</summary>
    private SimpleTextButton Choice(PropertyInfo property, object options)
    {
        var values = Enum.GetValues(property.PropertyType);
        var button = Theme.Button("", ButtonColor.Blue, FieldWidth, FieldHeight);
        button.Clicked += () =>
        {
            // Wraps at the end: with three values, index 2 gives (2 + 1) % 3 = 0. A value the enum
            // does not define has index −1 and leads to the first.
            property.SetValue(options, values.GetValue((Array.IndexOf(values, property.GetValue(options)) + 1) % values.Length));
            button.Label!.Text = Text(property, options);
        };
        _refreshes.Add(() => button.Label!.Text = Text(property, options));
        return button;
    }

    private TextField Typed(PropertyInfo property, object options)
    {
        // Twelve characters hold any int, as the longest, -2147483648, has eleven.
        var longest = property.PropertyType == typeof(string) ? 200 : 12;
        var field = new TextField { MaxLength = longest, Label = Ui.Text("", 36, TextStyle.Body) };
        // A text counts at Enter and not with every letter: setting it may send a request.
        if (property.PropertyType == typeof(string)) field.Submitted = text => property.SetValue(options, text);
        // Numbers are written at every edit: typing 125 sets 1, 12 and 125. Text that does not
        // parse, such as a lone minus, leaves the property as it was, and IsFinite keeps out NaN
        // and infinity, which float parsing accepts.
        field.Edited = text =>
        {
            if (property.PropertyType == typeof(int) && int.TryParse(text, out var whole)) property.SetValue(options, whole);
            if (property.PropertyType == typeof(float) && float.TryParse(text, out var number) && float.IsFinite(number))
                property.SetValue(options, number);
        };
        _refreshes.Add(() =>
        {
            // Skipped while the field is being edited, or the refresh would replace half-typed
            // text.
            if (TextField.Focused != field) field.Text = Text(property, options);
        });
        return field;
    }

    private static string Text(PropertyInfo property, object options) => property.GetValue(options)?.ToString() ?? "";
}
