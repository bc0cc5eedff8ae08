using System.Reflection;
using Category = System.ComponentModel.CategoryAttribute;
using DisplayName = System.ComponentModel.DisplayNameAttribute;

namespace LiveOps;

/// <summary>Shows an object's members that have a category: properties as fields, methods as buttons.</summary>
public sealed partial class DebugConsole : Component
{
    private const float RefreshTime = .5f;
    private readonly List<Action> _refreshes = [];
    private float _wait;

    public static DebugConsole Build(object options)
    {
        var console = new DebugConsole();
        var list = Ui.Column("Options", 14);
        foreach (var category in Members(options).GroupBy(static m => m.GetCustomAttribute<Category>()!.Category))
        {
            list.Add(Heading(category.Key));
            foreach (var property in category.OfType<PropertyInfo>()) list.Add(console.Field(options, property));
            var buttons = category.OfType<MethodInfo>().ToArray();
            if (buttons.Length > 0)
                list.Add(Buttons(buttons.Select(method => Button(NameOf(method), method.CreateDelegate<Action>(options)))));
        }
        console.Lay(list);
        return console;
    }

    private static IEnumerable<MemberInfo> Members(object options) =>
        options.GetType().GetMembers().Where(static m => m.IsDefined(typeof(Category))).OrderBy(static m => m.MetadataToken & 0xFFFFFF);

    private static string NameOf(MemberInfo member) => member.GetCustomAttribute<DisplayName>()?.DisplayName ?? member.Name;

    /// <summary>The game may change any value meanwhile.</summary>
    protected override void OnFrame()
    {
        if (Input.WentDown(Key.Escape) && TextField.Focused == null) Owner.Destroy();
        if ((_wait -= Time.UnscaledDelta) > 0) return;
        _wait = RefreshTime;
        foreach (var refresh in _refreshes) refresh();
    }

    private SceneObject Field(object options, PropertyInfo property)
    {
        var type = property.PropertyType;
        if (!property.CanWrite) return Row(NameOf(property), Value(property, options));
        if (type == typeof(bool)) return Row(NameOf(property), Switch(property, options));
        return Row(NameOf(property), type.IsEnum ? Choice(property, options) : Number(property, options));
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
            property.SetValue(options, values.GetValue((Array.IndexOf(values, property.GetValue(options)) + 1) % values.Length));
            button.Label!.Text = Text(property, options);
        };
        _refreshes.Add(() => button.Label!.Text = Text(property, options));
        return button;
    }

    private TextField Number(PropertyInfo property, object options)
    {
        var field = new TextField { MaxLength = 12, Label = Ui.Text("", 36, TextStyle.Body) };
        field.Edited = text =>
        {
            if (property.PropertyType == typeof(int) && int.TryParse(text, out var whole)) property.SetValue(options, whole);
            if (property.PropertyType == typeof(float) && float.TryParse(text, out var number) && float.IsFinite(number))
                property.SetValue(options, number);
        };
        _refreshes.Add(() =>
        {
            if (TextField.Focused != field) field.Text = Text(property, options);
        });
        return field;
    }

    private static string Text(PropertyInfo property, object options) => property.GetValue(options)?.ToString() ?? "";
}
