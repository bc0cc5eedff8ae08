/*
 * Sets the width once on creation; nothing watches the field, so call UpdateWidth after changing
 * it.
 */
namespace Orlexia.Shared;

/// <summary>Gives its rectangle a fixed width.</summary>
public sealed class FixWidthRect : Component
{
    public float width = 1080;
    private UiRect? _rectTransform;

    public void UpdateWidth()
    {
        // A plain transform casts to null, which leads to the warning below instead of an
        // exception.
        _rectTransform ??= Transform as UiRect;
        if (_rectTransform == null) Log.Warning($"{nameof(FixWidthRect)} on {Name} requires a layout rectangle");
        else if (MathF.Abs(_rectTransform.Width - width) > .01f) _rectTransform.Width = width;
    }

    protected override void OnCreated() => UpdateWidth();
}
