/*
 * Draws a count as a scaled fill, dividers and a number. InitBarCount sets the full amount and
 * must come first, because UpdateCurrentAmount only scales the fill against it.
 */
namespace Runtime;

/// <summary>Shows how many items a small shelf still holds, as a bar of as many parts.</summary>
public sealed partial class SingleShelfAmountBar : Component
{
    [NotCopied] private readonly List<SceneObject> _activeBarDividers = [];
    private int _most = 1;

    /// <summary>The bar's filled part; it grows to the right from its own place.</summary>
    public required Transform Fill { get; init; }
    public required SceneObject BarDividerTemplate { get; init; }
    public required WorldText ItemAmountText { get; init; }

    public void InitBarCount(int count)
    {
        _most = Math.Max(1, count);
        ShowNumber(count);
        Tween.KillAll(Fill.Owner);
        Fill.LocalScale = new(count / (float)_most, 1, 1);
        // Dividers are kept between calls and only the difference is destroyed or copied: a count
        // of 4 needs 3, while 1 or 0 needs none.
        while (_activeBarDividers.Count > Math.Max(0, count - 1))
        {
            _activeBarDividers[^1].Destroy();
            _activeBarDividers.RemoveAt(_activeBarDividers.Count - 1);
        }
        while (_activeBarDividers.Count < count - 1) _activeBarDividers.Add(BarDividerTemplate.Copy(Owner, active: true));
        // With a count of 4 the dividers stand at 1/4, 2/4 and 3/4 of the length.
        for (var i = 0; i < _activeBarDividers.Count; i++)
            _activeBarDividers[i].Transform.LocalPosition = PlaceOf((i + 1f) / count);
    }

    public void UpdateCurrentAmount(int count)
    {
        ShowNumber(count);
        ItemAmountText.Transform.TweenPunchScale(new(.5f, .5f, 0), .3f, vibrations: 1);
        Fill.TweenScale(new Vector3(count / (float)_most, 1, 1), .1f);
    }

    private void ShowNumber(int count)
    {
        // Stops a punch that is still running, so that the scale set next holds.
        Tween.KillAll(ItemAmountText.Owner);
        ItemAmountText.Transform.LocalScale = Vector3.One;
        ItemAmountText.Text = count.ToString();
    }
}
