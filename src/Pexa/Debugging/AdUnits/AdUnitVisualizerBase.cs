namespace Pexa.Advertisement.Max;

/// <summary>A row that follows one ad unit. A tap loads the unit or shows its ad. The row builds its look when it is created.</summary>
public abstract class AdUnitVisualizerBase : Component, IPointerClick
{
    protected Label txtId = null!, txtState = null!, txtRevenue = null!;

    private AdUnit? _adUnit;
    private (EAdUnitState State, double Ecpm, double Floor)? _shown;

    /// <summary>What stands before the unit's name.</summary>
    protected abstract string IdPrefix { get; }

    /// <summary>The row must have been created by now.</summary>
    public void SetAdUnit(AdUnit unit)
    {
        if (unit == _adUnit) return;
        _adUnit = unit;
        _shown = null;
        txtId.Text = $"{IdPrefix}{unit.Identifier}\n{unit.AdId}";
    }

    public void OnPointerClick(PointerEvent e)
    {
        if (_adUnit is { State: EAdUnitState.None or EAdUnitState.LoadFailed }) _adUnit.Load(null, null);
        else if (_adUnit is { State: EAdUnitState.Loaded })
        {
            (_adUnit as IRewardedAdUnit)?.SetOnReceived(null); // a video that the player left early must not pay now
            _adUnit.Show();
        }
    }

    protected abstract void WriteTexts(AdUnit unit);

    protected override void OnFrame()
    {
        if (_adUnit == null) return;
        var now = (_adUnit.State, _adUnit.Ecpm, _adUnit.BidPrice);
        if (_shown == now) return;
        _shown = now;
        WriteTexts(_adUnit);
        txtState.Color = _adUnit.State switch
        {
            EAdUnitState.Loading => DebugUi.Yellow,
            EAdUnitState.Loaded => new(0, 1, 0),
            EAdUnitState.LoadFailed => new(1, 0, 0),
            EAdUnitState.Displayed => DebugUi.Cyan,
            _ => Color.White,
        };
    }

    /// <summary>Makes the row's object a list on a coloured ground, which begins with the unit's name.</summary>
    protected SceneObject Lay(Color ground, Insets padding, float spacing, float idSize) => Owner.With(
        new Image { Color = ground },
        new ColumnLayout { Padding = padding, Spacing = spacing, FillAcross = true },
        new FitContent { Width = false },
        txtId = DebugUi.Text("TxtId", "", idSize, bold: true));

    protected static SceneObject MidRow(float spacing, Label left, Label right)
    {
        right.Align = TextAlign.Right;
        return DebugUi.Row("MidRow", spacing).With(left.FlexibleWidth(), right.FlexibleWidth());
    }

    /// <summary>Empty for no money.</summary>
    protected static string Money(string prefix, double amount) => amount == 0 ? "" : $"{prefix}${amount:F2}";

    protected static string Italic(string text) => text.Length == 0 ? "" : $"<i>{text}</i>";
}
